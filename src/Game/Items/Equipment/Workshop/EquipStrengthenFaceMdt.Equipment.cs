using System.Diagnostics.CodeAnalysis;

namespace Bannerhall.Game;

// Strengthening, refining and stars of equipment.
partial class EquipStrengthenFaceMdt
{
    const int Starred = 40822;      // captions
    const int HighestStrengthening = 200, Materials = 4;
    const int GainsX = 140, GainsY = -90;      // below the values

    readonly List<EquipRefineItem> equipRefineItems = [];
    List<EquipAtt> beforeRefining = [];
    InstanceIconItem[] starCosts = [];

    void InitEquipment()
    {
        for (var i = 0; i < Materials; i++) equipRefineItems.Add(AddRow<EquipRefineItem>(view.EquipRefineItem, view.refine_materials_grd.Object));
        view.refine_materials_grd.Reposition();
        starCosts = [new(view.star_cost1_go, IconType.Icon_equip), new(view.star_cost2_go, IconType.Icon_goods), new(view.star_cost3_go, IconType.Icon_goods)];
        view.Button_one_btn.OnTap(() => Strengthen(type: 0));
        view.Button_max_btn.OnTap(AskToStrengthenFully);
        view.Button_refineone_btn.OnTap(() => Refine(levels: 1));
        view.Button_refinemax_btn.OnTap(() => Refine(levels: 5));
        view.Button_upstars_btn.OnTap(OnClickEquipUpStars);
    }

    void UpdateEquipStrengPanel(EquipUnit piece)
    {
        SetLevel(Texts.Strengthening, piece.strengthenLv, Player.Level * 2);
        SetStep(view.Label_strengfront_txt, view.Label_strengback_txt, piece.strengthenLv, HighestStrengthening);
        var isHighest = piece.strengthenLv >= HighestStrengthening;
        Fill(piece.attStrengList, view.Label_streng01_txt, view.Label_streng02_txt, view.Label_streng03_txt, isHighest);
        view.Label_Strengcost_txt.Text = Need(Player.Copper >= piece.strengNeenGold, piece.strengNeenGold);
        view.streng_copper_sp.Object.Active = view.Label_Strengcost_txt.Object.Active = !isHighest;
        view.Label_EquipAwaken_txt.Text = EquipData.GetNextAwakenAtt(piece);
        view.Label_EquipAwaken_go.Active = view.Label_EquipAwaken_txt.Text != "";
    }

    void UpdateEquipRefinePanel(EquipUnit piece)
    {
        var isHighest = piece.refineLv >= EquipData.equipRefineMaxLv;
        SetLevel(Texts.Refining, piece.refineLv, EquipData.equipRefineMaxLv);
        SetStep(view.Label_refinelevel01_txt, view.Label_refinelevel02_txt, piece.refineLv, EquipData.equipRefineMaxLv);
        Fill(piece.attRefineList, view.Label_refine01_txt, view.Label_refine02_txt, view.Label_refine03_txt, isHighest);
        view.Label_refineExp_txt.Text = isHighest ? "MAX" : $"{piece.refineCurExp}/{piece.refineUpExp}";
        view.foreGround_sp.FillAmount = isHighest || piece.refineUpExp == 0 ? 0 : (float)piece.refineCurExp / piece.refineUpExp;
        if (piece.refineCfg is not { } row) return;
        (int Item, int Worth)[] stones = [(row.costitem_1, row.costitemValue_1), (row.costitem_2, row.costitemValue_2), (row.costitem_3, row.costitemValue_3),
            (row.costitem_4, row.costitemValue_4)];
        for (var i = 0; i < Materials; i++) equipRefineItems[i].Init((uint)stones[i].Item, stones[i].Worth);
    }

    void UpdateEquipUpstarsPanel(EquipUnit piece)
    {
        var highest = EquipData.maxEquipStarsMax;
        SetLevel(Starred, piece.starsLv, highest);
        SetStep(view.Label_upstars_txt, view.Label_upstarsnext_txt, piece.starsLv, highest);
        Fill(piece.attUpstarsList, view.Label_upstarskey_txt, view.Label_upstarsvalue_txt, view.Label_upstarsvaluenext_txt, piece.starsLv >= highest);
        var row = piece.equipStarsCfg;
        view.starGrid.Object.Active = row != null && piece.starsLv < highest;
        if (row == null) return;
        var copies = Data.GetEquipUpstarsCost(piece).Length;
        ShowCost(starCosts[0], view.Label_upstarsequipcost_txt, (int)piece.id, row.costthis, $"{copies}/{row.costthis}", copies >= row.costthis);
        ShowCost(starCosts[1], view.Label_upstarscost_txt, row.costitem_1, row.cost_1, JSUtil.NumToString((uint)row.cost_1, 2),
            EquipData.HoldsMaterial(row.costitem_1, row.cost_1));
        ShowCost(starCosts[2], view.LabelItem2, row.costitem_2, row.cost_2, $"{Bag.GetPropUnitCount((uint)row.costitem_2)}/{row.cost_2}",
            EquipData.HoldsMaterial(row.costitem_2, row.cost_2));
        view.starGrid.Reposition();
    }

    static void ShowCost(InstanceIconItem icon, Label label, int item, int count, string text, bool isMet)
    {
        var place = icon.mTransform!.Parent!.Object;
        place.Active = item != 0 && count > 0;
        if (!place.Active) return;
        icon.SetIconType((uint)item);
        label.Text = Need(isMet, text);
    }

    /// <summary>The page shows the price of one level; this may take all the copper there is.</summary>
    void AskToStrengthenFully()
    {
        const int Asks = 40012;
        if (!CanStrengthen(out var piece)) return;
        var (end, cost, highest) = (piece.strengthenLv, 0L, Player.Level * 2);
        while (end < highest && cost + piece.GetEquipStrengthenCost((int)end) is var sum && sum <= Player.Copper) (end, cost) = (end + 1, sum);
        if (end < highest) cost = Player.Copper;      // a lucky step leads to dearer ones
        Screens.OpenDialogFace(Text(Asks, JSUtil.GetGreenTxt($"{cost}"), end, Player.Copper - cost), DialogType.Cancel_Sure,
            [() => Strengthen(type: 1)]);
    }

    bool CanStrengthen([NotNullWhen(true)] out EquipUnit? piece)
    {
        const int NeedsPlayerLevel = 40007;
        piece = _curEquipUnit;
        if (isButtonCD || piece == null) return false;
        if (piece.strengthenLv < Player.Level * 2) return Player.IsCopperFulfil((uint)piece.strengNeenGold);
        Say(NeedsPlayerLevel);
        return false;
    }

    void Strengthen(uint type)
    {
        if (!CanStrengthen(out var piece)) return;
        if (piece.heroId != 0) Data.CurEquipStrengMasterLv = Data.getEquipStrengMaster(piece.heroId);
        (Data.CurEquipStrengLv, Data.CurEquipAwakenLv, Data._curEquipUnit) = (piece.strengthenLv, piece.GetAwakenLevel, piece);
        MsgEquip.Instance.ReqEquipStrengthen(piece.equipId, type);
        SetButtonDisabled();
    }

    void Refine(uint levels)
    {
        if (isButtonCD || _curEquipUnit is not { } piece || !IsOpen(Function.Refining, isTip: true)
            || !piece.isEquipCanRefine(isTips: true)) return;
        if (piece.refineCurExp < piece.refineUpExp && equipRefineItems.TrueForAll(static stone => stone.Held == 0))
        {
            Screens.OpenPropGetwayFace(equipRefineItems[0].ID, 1);
            return;
        }
        if (piece.heroId != 0) Data.CurEquipRefineMasterLv = Data.getEquipRefineMaster(piece.heroId);
        (Data.CurEquipRefineLv, Data._curEquipUnit, beforeRefining) = (piece.refineLv, piece, piece.attRefineList);
        MsgEquip.Instance.ReqEquipRefine(piece.equipId, levels);
        SetButtonDisabled();
    }

    void OnClickEquipUpStars()
    {
        if (isButtonCD || _curEquipUnit is not { } piece || !Data.isEquipUpstarsRedHint(piece, isTips: true)) return;
        TeamNeeds.AskFirst(Data.MissedCopies(piece, piece.equipStarsCfg!.costthis), () =>
        {
            Data.CurEquipStarsLv = piece.starsLv;
            MsgEquip.Instance.ReqEquipStarsUp(piece.equipId, Data.GetEquipUpstarsCost(piece));
            SetButtonDisabled();
        });
    }

    void EquipStrengthen()
    {
        UpdatePanel();
        if (_curEquipUnit is not { } piece || Data.addstrengthenLv == 0) return;
        Shine();
        ShowStrengthening(piece, MasterKind.EquipStreng, Data.CurEquipStrengMasterLv, Data.getEquipStrengMaster(piece.heroId), 2040, step: 10, 2091);
    }

    void EquipRefine()
    {
        const int Gathered = 231, Risen = 232;      // sounds
        UpdatePanel();
        if (_curEquipUnit is not { } piece) return;
        ZAD.SoundMgr.PlaySound(Data.addstrengthenLv < 1 ? Gathered : Risen);
        Shine();
        if (Data.addstrengthenLv >= 1)
            ShowRefining(piece, MasterKind.EquipRefine, Data.CurEquipRefineMasterLv, Data.getEquipRefineMaster(piece.heroId), 2041, 2092);
    }

    void EquipUpstars()
    {
        Shine();
        UpdatePanel();
    }

    /// <summary>What the levels have brought, and the master's new grade if there is one.</summary>
    void ShowStrengthening(EquipUnit piece, MasterKind kind, uint before, uint now, int reason, uint step, int title)
    {
        var awakening = Data.CurEquipAwakenLv < piece.GetAwakenLevel ? EquipData.GetCurAwakenAtt(piece) : "";
        object?[] gains = [0, (int)Data.addCrit, Data.addstrengthenLv, Data.getStrengStr(piece.equipId, Data.addstrengthenLv), awakening];
        if (piece.heroId != 0 && before < now) gains = [1, .. gains[1..], .. NewMaster(kind, before, now, Text(reason, now * step), title)];
        ZAD.FloatTextMgr.FloatText_XY(FLOAT_TEXT_ID.Float_equip_streng, GainsX, GainsY, gains);
        (Data.addstrengthenLv, Data.addCrit) = (0, 0);
    }

    void ShowRefining(EquipUnit piece, MasterKind kind, uint before, uint now, int reason, int title)
    {
        var lines = string.Concat(piece.attRefineList.Zip(beforeRefining,
            static (now, old) => $"[00ff00]{now.key}  +{EquipAtt.Show(now.fValue - old.fValue, now.isPer)}[-]\n"));
        object?[] gains = [0, (int)piece.refineLv, lines, 0, 0];
        var row = CfgMgr.Instance.GetSuitCfg(EquipData.MasterRow(kind, (int)now));
        if (piece.heroId != 0 && before < now)
            gains = [1, (int)piece.refineLv, lines, .. NewMaster(kind, before, now, Text(reason, row?.activate_star ?? 0), title)];
        ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_equip_refine, 0, gains);
        Data.addstrengthenLv = 0;
    }

    static object?[] NewMaster(MasterKind kind, uint before, uint level, string reason, int title)
    {
        var (row, steps) = (EquipData.MasterRow(kind, (int)level), (int)(level - before));
        return
        [
            reason, EquipData.getMasterAttString(row), (int)level, EquipData.getMasterAttStringOnColor(row),
            EquipData.getMasterAttStringOnColor(row - steps), EquipData.GetMasterAddAttString(row, steps), title, steps,
        ];
    }
}
