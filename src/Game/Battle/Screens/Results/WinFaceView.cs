namespace Bannerhall.Game;

/// <summary>The course of the victory screen: stars, experience, heroes, rewards, one after the other.</summary>
public sealed class WinFaceView : WinUIPanel, IZUpdate
{
    const int StarSound = 245, LevelSound = 229;
    const float CountSeconds = 1, RestScale = 0.8f;
    const int FirstStage = 1001;

    /// <summary>What each of the three stars does to its goal.</summary>
    public readonly Action?[] whenStarLands = new Action?[3];

    readonly List<uint> delayList = [];
    readonly List<WinHeroItem> items = [];
    List<InstanceIconItem> _rewardList = [];
    LootChest loot = null!;
    uint _player_level;
    float _player_exp, _sum_exp, _exp, _copper, _exp_speed, _cop_speed;
    (int Exp, int Copper, uint Level) shown;
    bool isCounting;

    static LevelMgr Flow => ZORUR.LevelMgr;
    static WinUIData Before => ZORUR.GameDataMgr.winData;
    static ResChapterFinishData Won => Flow.resFinishData ?? new();

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        _rewardList = [.. Trophies_go.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        loot = new LootChest(chest_sp, Trophies_go, RestScale);
    }

    /// <summary>Begins anew, whatever an earlier opening has left.</summary>
    public void open()
    {
        Stop();
        Levels.NoteEndOfChapter(Flow.checkPointCfg);
        (_exp, _copper, _sum_exp) = (0, 0, Won.roleExp);
        (_exp_speed, _cop_speed) = (Won.roleExp / CountSeconds, (Won.addCopper + Flow.reqFinishData.copper) / CountSeconds);
        (_player_level, _player_exp) = (Before.playerLv, Before.playerExp);
        (shown, isCounting) = ((-1, -1, 0), false);
        pingfenuieff1_go.Active = pingfenuieff2_go.Active = pingfenuieff3_go.Active = false;
        wonEffect.Active = noFightEffect.Active = firstWords_go.Active = newLevel_go.Active = false;
        // Some fights teach nothing and pay in goods alone.
        (EXPLabel_txt.Object.Parent!.Active, CoinsLabel_txt.Object.Parent!.Active) = (Won.roleExp > 0, Won.addCopper > 0);
        PlayAni();
        NextShow();
        AllUpdate.AddUpdate(this);
    }

    void After(float seconds, Action step) => delayList.Add(BehaviourUtil.DelayCall(seconds, step));

    void PlayAni()
    {
        bg03.Active = bg04.Active = bg05.Active = false;
        JSUtil.GetMovePosition(bg03, 0.5f, 0);
        JSUtil.GetMovePosition(bg04, 0.5f, 0.5f);
        JSUtil.GetMovePosition(bg05, 0.5f, 1);
        After(1, () =>
        {
            bg03.Active = bg04.Active = bg05.Active = true;
            (wonEffect.Active, noFightEffect.Active) = (!ZORUR.GameDataMgr.pressPower, ZORUR.GameDataMgr.pressPower);
        });

        After(1.5f, () => StampStar(1, pingfenuieff1_go));
        After(1.7f, () => StampStar(2, pingfenuieff2_go));
        After(1.9f, () => StampStar(3, pingfenuieff3_go));

        PopUp(new[] { Mission1_txt, Mission2_txt, Mission3_txt }.Select(static goal => goal.Object.Parent!), 1.1f, 1);
        PopUp(TeamExp_go, 2, 1);
        After(2, () => isCounting = true);      // what it counts is seen from now on
        PopUp(winHeroIcons_go, 2.5f, RestScale);
        loot.Play(Won.itemList.Count, 3, After);
        After(2.5f, Reward);
        foreach (var button in NextBtns_go) JSUtil.GetAlpha(button, 0, 1, 0.5f, 2);
        if (IsFirstOfAll) After(2, () => firstWords_go.Active = true);

        After(3.5f, () =>
        {
            LevelDate.TellNewLevel();
            Levels.TellTheRest(After);
        });
    }

    /// <summary>The player has never won a stage before.</summary>
    static bool IsFirstOfAll => Flow.checkPointCfg?.id == FirstStage && Levels.beforeEnterCheckState != CHECK_POINT_STATE.CPS_FINISH;

    void StampStar(int number, SceneObject star)
    {
        ZAD.SoundMgr.PlaySound(StarSound);
        whenStarLands[number - 1]?.Invoke();
        if (number > 1 && Flow.reqFinishData.stars < number) return;
        star.Active = true;
        CameraHelper.instance?.ScreenShake(20, 0.2f);
    }

    /// <summary>Grows to its full size, then settles.</summary>
    void PopUp(IEnumerable<SceneObject> parts, float at, float rest)
    {
        const float Seconds = 0.2f, AtOnce = 0.001f;
        var all = parts.ToArray();
        foreach (var part in all) part.Transform.LocalScale = Vector3.Zero;
        After(at, () =>
        {
            foreach (var part in all) JSUtil.MoveScale(part, Vector3.One, new Vector3(rest), Seconds, AtOnce);
        });
    }

    public void ZUpdate()
    {
        if (mTransform.Alive() is null || !isCounting) return;
        var delta = RunningGame.Current.Clock.Delta;
        _exp = MathF.Min(_exp + delta * _exp_speed, Won.roleExp);
        _copper = MathF.Min(_copper + delta * _cop_speed, Won.addCopper);
        if (_player_level < PlayerData.PLAYER_MAX_LEVEL) CountLevel(delta);
        else ExpBar_sp.FillAmount = 0;

        var now = ((int)_exp, (int)_copper, _player_level);
        if (now == shown) return;
        shown = now;
        EXPLabel_txt.Text = $"{now.Item1}";
        CoinsLabel_txt.Text = $"{now.Item2}";
        LvLabel_txt.Text = $"lv.{(int)_player_level}";
    }

    void CountLevel(float delta)
    {
        var needed = CfgMgr.Instance.GetLeadUpgradeCfg((int)_player_level)?.damExp ?? 0;
        if (_sum_exp > 0)
        {
            _sum_exp -= delta * _exp_speed;
            _player_exp += delta * _exp_speed;
            if (_player_exp >= needed && _player_level < Player.Level) Reach(_player_level + 1, 0);      // the last frame may have counted too far
        }
        else Reach(Player.Level, Player.Exp);      // what the server says
        ExpBar_sp.FillAmount = needed > 0 ? _player_exp / needed : 0;
    }

    void Reach(uint level, float exp)
    {
        var isNew = _player_level > 0 && level > _player_level;
        (_player_level, _player_exp) = (level, exp);
        if (!isNew || newLevel_go.Active) return;
        newLevel_go.Active = true;
        ZAD.SoundMgr.PlaySound(LevelSound);
    }

    /// <summary>The fighters, who did most first.</summary>
    void NextShow()
    {
        ItemBase.ClearItemBase(items);
        var heroes = Player.GetHeroIDList_fighting4();
        heroes.Sort(Player.SortByHurt);
        for (var i = 0; i < heroes.Count && i < winHeroIcons_go.Count; i++)
        {
            var (hero, place) = ((uint)heroes[i], winHeroIcons_go[i]);
            UnitTemplates.Load(WinHeroItem.PATH, template =>
            {
                if (template == null || place.Alive() is not { } there) return;
                var row = new WinHeroItem();
                var o = template.Instantiate(there);
                o.GetOrAdd<Panel>().TakeDepth(depth + 1);
                row.OnAwake(o);
                row.Init(hero, Won.heroExp);
                items.Add(row);
            });
        }
    }

    void Reward()
    {
        var isDouble = Levels.IsOpenDoubleRewardByCurCheck();
        var won = Won.itemList;
        for (var i = 0; i < _rewardList.Count && i < won.Count; i++)
        {
            var (slot, item) = (_rewardList[i], won[i]);
            var isDoubled = isDouble && item.id != Setting(Config.holiday_item) && item.id != Setting(Config.holiday_item_plain);
            slot.SetIconType(item.id, _ =>
            {
                slot.GoodsIcon!.SetGoodNum(isDoubled ? item.num >> 1 : item.num);
                slot.GoodsIcon.SetDoubleActive(isDoubled, isDoubled);
                slot.GoodsIcon.SetTipsFace(true);
                slot.GoodsIcon.SetName(true);
            });
        }
    }

    void Stop()
    {
        foreach (var id in delayList) BehaviourUtil.StopRoutine(id);
        delayList.Clear();
        AllUpdate.RemoveUpdate(this);
    }

    public override void OnDestroy()
    {
        Stop();
        ItemBase.ClearItemBase(items);
        Before.Clear();
        base.OnDestroy();
    }
}
