namespace Bannerhall.Game;

// One tap for all the gear of the chosen hero: strengthens it to the next halt, or puts the best pieces on.
// The texts that tell of it follow one another: what was gained, the new power, the new master.
partial class TeamFaceMdt
{
    const int Equipment = 4;      // places; treasures can't be strengthened so
    const int AtTheirEnd = 332, Asks = 328, NothingBetter = 339, Lucky = 40632, Spent = 40633, MasterNeeds = 2040,
        StillHolds = 40915;

    /// <summary>Pieces that the server has yet to put on.</summary>
    int _changeEquipNum;

    /// <summary>Copper that was spent on what they replace.</summary>
    long laidAside;

    /// <summary>Whose gear one tap strengthens. That takes a moment, in which the player may look at somebody else.</summary>
    HeroUnit? strengthened;

    /// <summary>Whose values still show what they were: they count up when the text about his gear has risen.</summary>
    HeroUnit? countsUp;

    /// <summary>Texts of a strengthening may still be rising: they go when another hero is chosen.</summary>
    bool hasToldStrengthening;

    /// <summary>What the new master is told with; empty when there is none.</summary>
    object?[] floatMasterArr = [];

    static EquipData Gear => ZORUR.GameDataMgr.equipData;
    IEnumerable<HeroWearPosItem> WornEquipment => wearItemList.Take(Equipment).Where(static place => place.EquipUt != null);

    void InitOneKey()
    {
        view.Button_strengthen_sp.OnTap(OnStrengthenButtonClick);
        view.Button_reloading_sp.OnTap(OnReloadingButtonClick);
    }

    void ListenOneKey()
    {
        (_changeEquipNum, floatMasterArr, hasToldStrengthening, countsUp) = (0, [], false, null);
        While(open: MsgHero.AllGearStrengthened, ResYijianqianghua);
        While(open: Float_equip_fast_streng.Ended, FloatFighting);
        While(open: Float_Fighting_tips.Ended, FloatMaster);
        While(open: MsgHero.Told, PushHeroWearEquip);
        WhenRefused<Request10015>(() => _changeEquipNum = 0);
        While(open: Client.Disconnected, () => _changeEquipNum = 0);      // not every piece would be answered
    }

    /// <summary>What the one-key buttons would do something for. The tab shows it while the souls are seen.</summary>
    void UpdateEquipHints()
    {
        var places = wearItemList.Where(static place => place.IsForLineup).ToList();
        view.Notify_huanzhuang_ny.Active = places.Exists(static place => place.CanExchangeEquip());
        view.Notify_onceStrengthen_ny.Active = _curHero is { } hero && EquipData.IsNextToStrengthen(hero)
            && places.Take(Equipment).Any(static place => place.CanStrengthenEquip());
        view.defSoulTogRed_sp.Object.Active = Context.openRightType == SoulsTab && (view.Notify_huanzhuang_ny.Active || view.Notify_onceStrengthen_ny.Active);
    }

    void OnStrengthenButtonClick()
    {
        var highest = 2 * Player.Level;
        if (_curHero is not { } hero || Gear.climb != null) return;
        var pieces = WornEquipment.Select(static place => place.EquipUt!).ToList();
        if (!pieces.Exists(piece => piece.strengthenLv < highest))
        {
            Say(AtTheirEnd);
            return;
        }
        var end = Gear.EndOfOneTap(hero);
        if (CostOfAll(end, pieces) is not (> 0 and var cost))
        {
            Say(Texts.TooLittleCopper);
            return;
        }
        ZAD.FloatTextMgr.Break(FLOAT_TEXT_ID.Float_Team_Put);      // it lies over windows, too
        Screens.OpenDialogFace(Text(Asks, JSUtil.GetGreenTxt($"{cost}"), end, Player.Copper - cost), DialogType.Cancel_Sure, [() =>
        {
            Gear.CurEquipStrengMasterLv = Gear.getEquipStrengMaster(hero.id);
            Gear.Remember(hero);
            strengthened = hero;
            if (end != highest || cost != EquipData.PriceTo(end, pieces)) MsgEquip.Instance.StrengthenTo(end, cost, pieces);      // values rise step by step
            else if (MsgEquip.Instance.StrengthenAll(hero.id, end, cost, pieces)) countsUp = hero;
            ZAD.SoundMgr.PlaySound(229);
        }]);
    }

    /// <summary>What it will come to: a level for each piece in turn, until nothing can be paid any more.</summary>
    static long CostOfAll(uint end, List<EquipUnit> pieces)
    {
        var levels = pieces.ConvertAll(static piece => piece.strengthenLv);
        long copper = Player.Copper, spent = 0, before;
        do
        {
            before = spent;
            for (var i = 0; i < pieces.Count; i++)
            {
                var cost = pieces[i].GetEquipStrengthenCost((int)levels[i]);
                if (levels[i] >= end || copper - spent < cost) continue;
                spent += cost;
                levels[i]++;
            }
        }
        while (spent > before);
        return spent;
    }

    void ResYijianqianghua(Message? answer, bool isDone)
    {
        if (!isDone) ShowNewValues();
        if (!isDone || answer is not Response10037 result || _curHero is not { } hero || hero != strengthened) return;
        (hasToldStrengthening, floatMasterArr) = (true, []);
        foreach (var place in WornEquipment) place.playEffect();
        var (master, bonuses) = ("", "");
        var grade = Gear.getEquipStrengMaster(hero.id);      // 0 while a place is empty
        if (grade > 0)
        {
            var row = EquipData.MasterRow(MasterKind.EquipStreng, (int)grade);
            (master, bonuses) = ($"{grade}", EquipData.getMasterAttStringInFloat(row));
            if ((int)grade - (int)Gear.CurEquipStrengMasterLv is > 0 and var steps)
                floatMasterArr = [(int)grade, EquipData.getMasterAttStringOnColor(row), EquipData.getMasterAttStringOnColor(row - steps),
                    EquipData.GetMasterAddAttString(row, steps), Text(MasterNeeds, grade * 10), Texts.StrengthenMaster, steps];
        }
        var costs = (result.addCrit > 0 ? Text(Lucky, result.addCrit) + "  " : "") + Text(Spent, result.costCopper);
        ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_equip_fast_streng, 0, [master, bonuses, Gear.GetAddAttributeArr(), costs, ""]);
    }

    void FloatFighting()
    {
        const int PowerTextY = -390;
        if (_curHero is not { beforHeroAtt: var before } hero) return;
        if (countsUp == hero)
        {
            ShowNewValues();
            var isInFull = Gear.isTeamInfo;
            SetRollNumber(isInFull ? view.ATK_de_txt : view.ATK_txt, before.attack, hero.attack);
            SetRollNumber(isInFull ? view.HP_de_txt : view.HP_txt, before.hp, hero.hp);
            SetRollNumber(isInFull ? view.DEF_de_txt : view.DEF_txt, before.phy_def, hero.phy_def);
            SetRollNumber(isInFull ? view.RES_de_txt : view.RES_txt, before.mag_def, hero.mag_def);
        }
        if (before.power != Player.Power) ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_Fighting_tips, PowerTextY, [before.power, (int)Player.Power]);
    }

    static void SetRollNumber(Label label, long before, long now)
    {
        if (before == now) return;
        label.Text = $"{before}";      // until the next frame
        label.Object.GetOrAdd<RollNumber>().MoveTo(1, before, now);
    }

    /// <summary>Nothing is left to wait for.</summary>
    void ShowNewValues()
    {
        countsUp = null;
        UpdateHeroAttribute();
    }

    void FloatMaster()
    {
        if (floatMasterArr.Length > 0) ZAD.FloatTextMgr.FloatText(FLOAT_TEXT_ID.Float_equip_streng_master, 0, floatMasterArr);
        floatMasterArr = [];
    }

    void OnReloadingButtonClick()
    {
        if (_curHero is not { } hero || _changeEquipNum > 0) return;
        var better = Gear.BetterFor(hero);
        if (better.Count == 0)
        {
            Gear.changeEquip = "";
            Say(NothingBetter);
            return;
        }
        Gear.CurEquipStrengMasterLv = Gear.getEquipStrengMaster(hero.id);
        Gear.Remember(hero);
        _changeEquipNum = better.Count;
        laidAside = better.Where(static piece => piece.IsEquipment).Sum(piece => (long)(hero.wearEquipList[(int)piece.EquipType]?.usedCopper ?? 0));
        foreach (var piece in better)
        {
            Gear.changeEquip = piece.equipId;
            MsgEquip.Instance.ReqEquipPut(hero.id, piece.equipId);
        }
    }

    /// <summary>After the last piece comes the summary.</summary>
    void PushHeroWearEquip(HeroUnit hero, string? value)
    {
        if (_changeEquipNum == 0 || value != null || --_changeEquipNum > 0) return;
        Gear.PlayAddAttribute();
        if (laidAside > 0 && IsOpen(Function.Recovery)) Say(StillHolds, laidAside);
    }
}
