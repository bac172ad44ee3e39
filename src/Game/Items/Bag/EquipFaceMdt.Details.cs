using System.Globalization;

namespace Bannerhall.Game;

// The pane beside goods and gems: what the chosen one is, and what can be done with it.
partial class EquipFaceMdt
{
    const int NeedsLevel = 40883;

    /// <summary>What the pane shows.</summary>
    PropUnit unit = new();
    InstanceIconItem icon;

    void RreshCurPropID()
    {
        if (HasDetails) Bag.curPropID = shown is [var first, ..] ? (int)first.id : 0;
    }

    /// <summary>Other windows choose goods for themselves, as the one that sells stamina does: here it stays with what the pane shows.</summary>
    void KeepChosen()
    {
        if (HasDetails) Bag.curPropID = view.PropDetail_BG.Active ? (int)unit.id : 0;
    }

    void RefreshPropRightPart()
    {
        if (!HasDetails) return;
        if (Bag.GetPropUnitCount((uint)Bag.curPropID) == 0)      // used up, or there was nothing
        {
            ShowList(isKept: false);
            RreshCurPropID();
            RestButtons();      // whoever taps again means what is gone
        }
        foreach (var cell in FaceToggle == EquipFaceToggle.Prop ? items.Rows : gems.Rows) cell.Mark((uint)Bag.curPropID);
        view.Limit_BG.Object.Active = Bag.curPropID == 0;
        view.PropDetail_BG.Active = Bag.curPropID != 0;
        if (Bag.curPropID == 0) return;

        unit = Bag.GetPropUnitInCfg((uint)Bag.curPropID, 0);
        icon.SetIconType(unit.id);
        JSUtil.SetNameStr(view.curPropName_txt, unit.config!.name, unit.Quatily);
        view.curPropDes_txt.Text = unit.Describe;
        view.curPropNum.Text = unit.num.ToString(CultureInfo.InvariantCulture);

        var needed = unit.jump == 0 && Player.Level < unit.config.limit_lv ? unit.config.limit_lv : 0;
        view.Explain_txt.Text = needed > 0 ? JSUtil.GetRedTxt(Text(NeedsLevel, needed)) : unit.jump == 0 ? "" : Hint(unit.jump);
        view.curPropStateBt_txt.Text = Text(unit.jump != 0 ? Texts.GoAndUse : Texts.Use);
        view.BtnUsing.Active = unit.jump != 0 || IsUsable(unit);
        JSUtil.SetButtonState(view.BtnUsing, needed == 0);
    }

    /// <summary>Where it is used: "可在商店中使用".</summary>
    static string Hint(int way)
    {
        const int In = 50133, Used = 70043;
        return (CfgMgr.Instance.GetPropGetwayCfg(way)?.sysType ?? 0) switch
        {
            1 => Say(3635, Used),
            4 or 41 => Say(70033),
            38 => Say(In, 80201),
            2 => Say(In, 424, Used),
            3 => Say(In, 70044, Used),
            5 => Say(In, 60000, Used),
            6 => Say(In, 40231, Used),
            7 => Say(In, 320, Used),
            8 => Say(In, 20020, Used),
            9 => Say(In, 20021, Used),
            10 => Say(In, 20023, Used),
            11 => Say(In, 70046, Used),
            13 or 14 => Say(In, 70047, Used),
            15 => Say(In, 3201, Used),
            16 => Say(In, 50103, Used),
            17 => Say(In, 7037, Used),
            18 => Say(In, 7039, Used),
            19 => Say(In, 70048, Used),
            20 => Say(In, 20031, Used),
            21 => Say(In, 40207, Used),
            22 => Say(In, 70049, Used),
            23 => Say(In, 50132, Used),
            24 => Say(In, 7042, Used),
            >= 25 and <= 30 and var kind => Say(In, 70050 + kind - 25, Used),
            31 => Say(In, 7043, Used),
            32 => Say(In, 70056, Used),
            33 => Say(In, 70052, Used),
            34 => Say(In, 5300, Used),
            35 => Say(In, 70057, Used),
            _ => "",
        };

        static string Say(params ReadOnlySpan<int> texts)
        {
            var said = "";
            foreach (var text in texts) said += Text(text);
            return said;
        }
    }
}
