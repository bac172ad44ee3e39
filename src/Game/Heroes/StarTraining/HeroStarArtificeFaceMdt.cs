namespace Bannerhall.Game;

/// <summary>The artifice of a star: chips of its heroes are picked and fed, and node after node is lit.</summary>
[Screen(PanelID.HeroStarArtificeFace, Field = "heroStarArtificeMdt")]
public sealed partial class HeroStarArtificeFaceMdt : MediatorBase<HeroStarArtificeUIPanel>
{
    const int StepAndLevel = 4804, Enough = 4821, NeedsLevel = 4822, WhoseChips = 4827, Title = 4829, Bonus = 4830, LevelTooLow = 4831;
    const int ShownAtOnce = 9;
    const float NextStepAfter = 1;

    readonly List<HSTProp> propList = [];
    readonly List<HSTPropItem> propItemList = [];
    readonly List<HSTArtificeItem> artificeItemList = [];
    readonly List<HSTLineItem> lineList = [];
    HeroStarTrainUnit hstUnit = null!;
    HSTLevelUnit? levelUt;
    HSTArtificeUnit? artificeUt;

    /// <summary>Picked and not sent yet.</summary>
    int curAddChipNum;

    /// <summary>False from a request until its result has been drawn.</summary>
    bool isUpgradeShowEnd = true;
    uint delayUpdateId;

    public override int needPanelNum => 2;

    bool IsFinished => artificeUt is { } node && hstUnit.IsArtificeFinish(node.id);
    int Needed => artificeUt?.cfg.upChipNum ?? 0;
    int Fed => (int)hstUnit.artificeChipNum;

    public void SetData(HeroStarTrainUnit data) => hstUnit = data;

    public override void OnInit()
    {
        view.Button_close_go.OnTap(Screens.CloseHeroStarArtificeFace);
        view.Button_reste_go.OnTap(PutBack);
        view.Button_add_go.OnTap(Fill);
        view.Button_artifice_go.OnTap(Send);
        view.Button_getHeors_go.OnTap(HeroStarTrainFaceMdt.GoRecruiting);
    }

    public override void OnOpen()
    {
        view.Panel_propList_pn.Depth = view.depth + 1;
        While(open: MsgProp.StockChanged, () =>
        {
            curAddChipNum = 0;
            RefreshChips();
            ShowCount();
        });
        While(open: HSTPropItem.ADD_PROP, Pick);
        While(open: MsgHeroStarTrain.Fed, OnFed);
        WhenRefused<Request10455>(() => isUpgradeShowEnd = true);
        WhenRefused<Request10457>(() => isUpgradeShowEnd = true);
        isUpgradeShowEnd = true;
        RefreshChips();
        UpdatePanel();
        view.Panel_propList_pn.Get<ScrollView>()?.ResetPosition();
    }

    public override void OnClose()
    {
        BehaviourUtil.StopRoutine(delayUpdateId);
        curAddChipNum = 0;
        propList.Clear();
        ClearNodes();
    }

    public override void OnDestroy()
    {
        ItemBase.ClearItemBase(propItemList);
        ClearNodes();
    }

    void ClearNodes()
    {
        ItemBase.ClearItemBase(artificeItemList);
        ItemBase.ClearItemBase(lineList);
    }

    /// <summary>Reads the stacks from the bag anew; what was picked of them is there again.</summary>
    void RefreshChips()
    {
        propList.Clear();
        foreach (var hero in Roster.GetHeroList(HERO_COUNTRY.HC_ALL, isContainChip: true))
            if (hero.IntelligenceTip == hstUnit.cfg.chipQuatily && Bag.GetPropUnitCount((uint)hero.NextPiece) is > 0 and var held)
                propList.Add(new HSTProp((uint)hero.NextPiece, held));
        while (propItemList.Count > propList.Count)
        {
            propItemList[^1].OnDestroy();
            propItemList.RemoveAt(propItemList.Count - 1);
        }
        while (propItemList.Count < propList.Count) propItemList.Add(AddRow<HSTPropItem>(view.Button_propItem_go, view.Grid_propList_grd.Object));
        DrawChips(static _ => false);
        view.Grid_propList_grd.Reposition();
        view.Button_reste_go.Active = propItemList.Count > 0;
        view.Label_noneChipTip_go.Active = propItemList.Count == 0;
        view.yanshen_sp.Object.Active = propList.Count > ShownAtOnce;
    }

    void DrawChips(Func<HSTProp, bool> isSelected)
    {
        for (var i = 0; i < propItemList.Count; i++) propItemList[i].UpdateView(propList[i], isSelected(propList[i]));
    }

    void Pick(uint chip)
    {
        if (IsFinished || Fed + curAddChipNum == Needed)
        {
            Say(Enough);
            return;
        }
        var at = propList.FindIndex(stack => stack.id == chip);
        if (at < 0) return;
        propList[at].UsingProp(1);
        propItemList[at].UpdateView(propList[at], isSelected: true);
        curAddChipNum++;
        ShowCount();
    }

    void PutBack()
    {
        curAddChipNum = 0;
        foreach (var stack in propList) stack.Reste();
        ShowCount();
        DrawChips(static _ => false);
    }

    void ShowCount()
    {
        var isFinished = IsFinished;
        var picked = Fed + curAddChipNum;
        view.Label_chipNum_txt.Text = isFinished ? "Max" : $"{picked}/{Needed}";
        view.Sprite_chipNum_sp.FillAmount = isFinished ? 1 : (float)Fed / Needed;
        view.Sprite_chipNumEst_sp.FillAmount = isFinished ? 1 : (float)picked / Needed;
        JSUtil.SetButtonState(view.Button_artifice_go, !isFinished && curAddChipNum > 0);
        JSUtil.SetButtonState(view.Button_add_go, !isFinished);
        JSUtil.SetButtonState(view.Button_reste_go, !isFinished);
    }

    void UpdatePanel()
    {
        (levelUt, artificeUt) = (hstUnit.GetCurLevelUnit(), hstUnit.GetCurArtificeUnit());
        isUpgradeShowEnd = true;
        if (levelUt is not { } level || artificeUt is not { } node) return;
        view.Texture_bg_tex.SpriteName = level.cfg.uiArtificeBg;
        view.Label_heroStarName_txt.Text = hstUnit.cfg.name;
        view.Label_lv_txt.Text = Text(StepAndLevel, node.cfg.jinjieLevel, node.cfg.level);
        view.Label_openTerm_txt.Text = hstUnit.heroStarLv < node.cfg.starTrainLv ? Text(NeedsLevel, node.cfg.starTrainLv) : "";
        view.Label_tile.Text = hstUnit.cfg.name + Text(Title);
        (view.Label_attDes1_txt.Text, view.Label_attDes2_txt.Text) = HeroStarTrainAttFaceMdt.Columns(hstUnit.GetArtificeAttPlusList(isRealy: true), Bonus);
        view.Label_attDes3_txt.Text = HeroStarTrainAttFaceMdt.ForAllHeroes(hstUnit.GetAllHeroPlusAtt(isRealy: true));
        view.Label_artificeChipTip_txt.Text = Text(WhoseChips, hstUnit.cfg.chipQuatilyStrCor);
        ShowCount();
        ShowNodes(hstUnit.GetCurArtificeList(), level.cfg.uiLineName);
    }

    void ShowNodes(List<HSTArtificeUnit> nodes, string litLine)
    {
        for (var i = 0; i < nodes.Count; i++)
        {
            if (i >= artificeItemList.Count) artificeItemList.Add(AddRow<HSTArtificeItem>(view.Obj_artificeItem_go, view.part_go));
            var isEnd = hstUnit.IsArtificeFinish(nodes[i].id);
            var isHere = nodes[i].cfg.level == hstUnit.artificeLv;
            artificeItemList[i].UpdateView(nodes[i], isLit: isEnd && isHere || nodes[i].cfg.level < hstUnit.artificeLv, isSelected: isHere && !isEnd);
        }
        for (var i = 0; i < artificeItemList.Count - 1; i++)
        {
            if (i >= lineList.Count) lineList.Add(AddRow<HSTLineItem>(view.Obj_lineItem_go, view.part_go));
            lineList[i].UpdateView(artificeItemList[i], artificeItemList[i + 1], nodes[i].cfg.level < hstUnit.artificeLv ? litLine : HSTLineItem.Dark);
        }
    }

    /// <summary>The last node of a step is fed with a request of its own, which raises the step.</summary>
    void Send()
    {
        if (!isUpgradeShowEnd || artificeUt is not { } node) return;
        if (hstUnit.heroStarLv < node.cfg.starTrainLv)
        {
            Say(LevelTooLow);
            return;
        }
        isUpgradeShowEnd = false;
        List<Items> picked = [.. propList.Where(static stack => stack.costNum != 0).Select(static stack => new Items(stack.id, stack.costNum))];
        MsgHeroStarTrain.Instance.ReqArtifice(hstUnit.id, picked, hstUnit.IsArtificeLast(node.id));
    }

    void OnFed(bool isUpgrade, bool isAdvanced)
    {
        curAddChipNum = 0;
        if (isAdvanced)
        {
            if (artificeItemList.Find(static node => node.isSelete)?.mTransform is { } lit) view.q_ui_hunji_kaiqi.Transform.Position = lit.Position;
            view.q_ui_hunji_kaiqi.Object.Burst();
            ZAD.FloatTextMgr.FloatText(isUpgrade ? FLOAT_TEXT_ID.Float_heroStar_step : FLOAT_TEXT_ID.Float_heroStar_up, 0, []);
        }
        if (isAdvanced && isUpgrade)
            delayUpdateId = BehaviourUtil.DelayCall(NextStepAfter, () =>
            {
                ClearNodes();
                UpdatePanel();
            });
        else UpdatePanel();
    }
}
