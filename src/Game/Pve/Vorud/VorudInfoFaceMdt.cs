using System.Globalization;

namespace Bannerhall.Game;

[Template("UI/Trials/TaxuhanjingInfoFace")]
public partial class VorudInfoUIPanel : PanelBase;

/// <summary>A tier of the elements' trial: its three difficulties, fought or swept.</summary>
[Screen(PanelID.TaxuhanjingInfoFace)]
public sealed partial class VorudInfoFaceMdt : MediatorBase<VorudInfoUIPanel>
{
    const int ButtonSound = 223;
    static readonly int[] needsTheOneBefore = [0, 20013, 20014];

    InstanceIconItem[] iconList = [];
    (SceneObject Button, SceneObject Mark)[] difficulties = [];
    ChapterUnit? _chapter;
    CheckPointUnit? _curCheck;

    /// <summary>Another difficulty may be chosen before its results come.</summary>
    CheckPointUnit? swept;

    static LevelMgr Rules => ZORUR.LevelMgr;

    public override void OnInit()
    {
        iconList = [.. view.Grid_grd.Transform.Children.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        difficulties = [(view.Button_simple_go, view.Sprite_simple_sp.Object), (view.Button_ordinary_go, view.Sprite_ordinary_sp.Object),
            (view.Button_difficulty_go, view.Sprite_difficulty_sp.Object)];
        for (var i = 0; i < difficulties.Length; i++)
        {
            var difficulty = i;
            difficulties[i].Button.OnTap(() => Choose(difficulty));
        }
        view.Button_close_go.OnTap(Screens.CloseVorudInfoFace);
        view.Button_enter_go.OnTap(() =>
        {
            if (_curCheck is { } stage) Rules.EnterCheckPoint(stage.id);
        });
        view.Button_sweep_go.OnTap(Sweep);
        foreach (var button in new[] { view.Button_enter_go, view.Button_sweep_go }) Listener.Of(button).Sound = ButtonSound;
    }

    /// <summary>Begins with the hardest difficulty that is open.</summary>
    public override void OnOpen()
    {
        While(open: MsgLevel.EV_VORUD_ENTER_COUNT, ShowEntries);
        _chapter = Levels.GetChapterUnit(Levels.curChapterId);
        var open = Array.FindLastIndex(_chapter?.chckArr ?? [], static stage => Rules.IsOpening(Levels.GetCheckPointUnit(stage), isFloat: false));
        if (open >= 0) Choose(open);
    }

    void Choose(int difficulty)
    {
        if (_chapter?.chckArr.ElementAtOrDefault(difficulty) is not (> 0 and var id)) return;
        var stage = Levels.GetCheckPointUnit(id);
        if (!Rules.IsOpening_lv(stage, isFloat: false)) Say(Texts.OpensAtLevel, stage.cfg!.need_role_level);
        else if (difficulty > 0 && !Rules.IsOpening_topCheck(stage, isFloat: false)) Say(needsTheOneBefore[difficulty]);
        else
        {
            _curCheck = stage;
            Levels.curMapID = id;
            for (var i = 0; i < difficulties.Length; i++) difficulties[i].Mark.Active = i == difficulty;
            UpdatePanel(stage.cfg!);
        }
    }

    void UpdatePanel(JSCCheckpointCfg row)
    {
        var power = Player.Power;
        var own = JSUtil.NumToString(power, 1);
        view.Label_action_txt.Text = $"{row.action}";
        view.Label_tile_txt.Text = _chapter!.cfg.chapterName;
        view.Label_power_txt.Text = row.power >= 0 && power < row.power ? JSUtil.GetRedTxt(own) : JSUtil.GetGreenTxt(own);
        view.Label_com_power_txt.Text = $"{row.power}";
        view.Label_reward_num_txt.Text = $"x{CfgMgr.Instance.GetLootCfg(row.dropId)?.maxcount1 ?? 0}";
        Fill(iconList, Util.GetArticle_Uint(row.rewardArr), static (slot, reward) => slot.ShowKind(reward));
        view.Grid_grd.Reposition();
        ShowEntries();
        foreach (var ((button, _), stage) in difficulties.Zip(_chapter.chckArr))
            JSUtil.SetButtonState(button, Rules.IsOpening(Levels.GetCheckPointUnit(stage), isFloat: false), isActiveCollider: true);      // a tap tells why not
    }

    void ShowEntries()
    {
        JSUtil.SetButtonState(view.Button_sweep_go, _curCheck != null && Rules.IsSweepOpening(_curCheck, isFloat: false, isMaxSweep: false));
        view.Label_surp_count_txt.Text = Levels.enter_surp_cound.ToString(CultureInfo.InvariantCulture);
    }

    void Sweep()
    {
        if (MsgLevel.Instance.IsSweeping || _curCheck is not { } stage || !Rules.IsSweepOpening(stage, true, false) || !Sweeps.MaySweep(stage, 1)) return;
        swept = stage;
        Once(open: MsgLevel.EV_CHPATER_SWEEP, ResSweep);
        MsgLevel.Instance.ReqChapterSweep(stage.id, 1, Sweeps.Once);
    }

    /// <summary>First the entries left are asked for, then the results show.</summary>
    void ResSweep(List<ResChapterFinishData> won)
    {
        Levels.SweepDataList = won;
        Once(open: MsgLevel.EV_VORUD_ENTER_COUNT, ResEnterCount);
        MsgLevel.Instance.ReqVorudEnterCount();
    }

    void ResEnterCount() => Screens.OpenSceneSweepFace(swept!, 1, 0, 0);
}
