using System.Globalization;

namespace Bannerhall.Game;

// What the bar's labels say.
partial class UITileFaceMdt
{
    const uint SimpleToken = 1130005, SpecialToken = 1130006;
    const int EscortText = 4905, RobText = 4906;

    /// <summary>The power that the last roll ended at.</summary>
    uint cachePlayerPower;

    /// <summary>The badge has its place, and gives way to a name that reaches it.</summary>
    void PlaceVipBadge()
    {
        const float Usual = 336, FromName = 58;
        var (name, badge) = (view.PlayerNameLabel_txt, view.VIPBG.Transform);
        badge.LocalPosition = badge.LocalPosition with { X = Math.Max(Usual, name.Transform.LocalPosition.X + name.PrintedSize.X + FromName) };
    }

    void OnPlayerChanged()
    {
        if (currentPanelId == PanelID.MainFace && view.GoldLabel_txt.Text != $"{Player.Gold}")
            ZORUR.NotifyMgr.Notify(NotifyType.NT_SoulBox, ZORUR.GameDataMgr.cardData.SoulboxOneRedHint());
        RefreshPlayerUI();
    }

    public void RefreshPlayerUI()
    {
        view.Player_inicon!.SetIconType(() =>
        {
            var icon = view.Player_inicon!.PlayerIcon!;
            icon.Initialize(0u);
            icon.ShowPlayerOffice((int)Player.Country, (int)Player.Office);
            icon.setHideIcon(false);
            icon.setOffice(false);
        });
        if (Player.Icon is "" or "tubiao_wystrel01") Player.Icon = "touxiang_brannoc";
        view.heroHead_sp.SpriteName = Player.Icon;
        var office = view.Player_inicon!.PlayerIcon?.returnOffice() ?? "";
        view.PlayerNameLabel_txt.Text = office == "" ? Player.Name : JSUtil.GetColorTxt($"[{office}]", 2) + Player.Name;
        PlaceVipBadge();
        view.PlayerLVLabel_txt.Text = $"Lv{Player.Level}";
        view.Label_power_txt.Text = JSUtil.NumToString(ShownPower, 1);
        view.Label_vip_txt.Text = $"{Player.VipLevel}";
        ShowExperience(Player);

        RefreshTokens();
        view.PlayerStrength_go.FillAmount = Player.UpVigour == 0 ? 0 : Player.Tili / (float)Player.UpVigour;
        view.StrengthLable_txt.Text = OfCap(Player.Tili, Player.UpVigour);
        view.EnergyLabel_txt.Text = OfCap(Player.Jingli, Player.UpEnergy);
        view.CoinsLabel_txt.Text = JSUtil.NumToString(Player.Copper, 1);
        view.GoldLabel_txt.Text = JSUtil.NumToString(Player.Gold, 1);
        view.Label_salary_txt.Text = $"{Player.Salary}";
    }

    /// <summary>Rolls the power to its new value and says how much that is.</summary>
    public void RollNumber()
    {
        var power = ShownPower;
        var counter = view.PowerLabel_txt.Object.GetOrAdd<RollNumber>();
        if (!IsOtherPlayer && ZORUR.GameDataMgr.equipData.climb != null) return;      // of many steps the end is told
        if (!IsOtherPlayer && power == cachePlayerPower)
        {
            if (counter.End == power) return;
            counter.MoveTo(0, power, power);      // it went and has come back
            view.FightingAddLabel_txt.Object.Active = false;
            return;
        }
        counter.MoveTo(1, cachePlayerPower, power);
        var change = (long)power - cachePlayerPower;
        var amount = change.ToString(CultureInfo.InvariantCulture);
        view.FightingAddLabel_txt.Text = change < 0 ? JSUtil.GetRedTxt(amount) : change > 0 ? "+" + amount : amount;
        view.FightingAddLabel_txt.Object.Active = true;
        if (view.FightingAddLabel_txt.Get<TweenScale>() is not { } pop) return;
        pop.Finished.Set(() =>
        {
            cachePlayerPower = ShownPower;
            view.FightingAddLabel_txt.Object.Active = false;
        });
        pop.Restart();
    }

    public void RefreshBiaocheInfo()
    {
        var carts = ZORUR.GameDataMgr.biaocheData;
        view.BiaocheEscortTimes_txt.Text = Text(EscortText, carts.ConveyTimes, carts.FREE_ESCORT_TIMES);
        view.BiaocheRobTimes_txt.Text = Text(RobText, carts.RobTimes, carts.FREE_ROB_TIMES);
    }

    public void RefreshChapterName(string chapter, string name)
    {
        view.LabelChapter.Text = chapter;
        view.LabelChapterName.Text = name;
    }

    public void RefreshEnlist()
    {
        RefreshTokens();
        foreach (var kind in (ReadOnlySpan<ActitityType>)[ActitityType.SBJG, ActitityType.QYSL])
            if (ZORUR.GameDataMgr.activityData.GetActivityUnit(kind) is { } gifts)
                MsgActivity.Instance.ReqSBJGData12895((uint)gifts.activityID, (uint)gifts.cfg.tab_value_type);
    }

    /// <summary>A camera ride through the city must not be covered.</summary>
    public void RefreshVisible(bool isShow)
    {
        const float OutOfSight = 10000;
        if (view.panel!.Alpha == (isShow ? 1 : 0)) return;      // told twice
        view.panel.Alpha = isShow ? 1 : 0;
        view.mTransform!.Position = isShow ? view.mTransform.Position / OutOfSight : view.mTransform.Position * OutOfSight;
    }

    /// <summary>Chooses the two goods that an event is played with.</summary>
    public void SetProp(PanelID id)
    {
        (prop01ID, prop02ID) = id switch
        {
            PanelID.HolidayActivityFace => ((uint)Setting(Config.holiday_shown_1), (uint)Setting(Config.holiday_shown_2)),
            PanelID.MoneytreeFace => ((uint)Setting(Config.money_tree_shown_1), (uint)Setting(Config.money_tree_shown_2)),
            _ => (0u, 0u),
        };
        if (prop01ID == 0 || prop02ID == 0) return;
        view.PropIcon01_sp.SpriteName = CfgMgr.Instance.GetItemCfg((int)prop01ID)?.largeIcon ?? "";
        view.PropIcon02_sp.SpriteName = CfgMgr.Instance.GetItemCfg((int)prop02ID)?.largeIcon ?? "";
        RefreshProp();
    }

    public void RefreshProp()
    {
        if (prop01ID == 0 || prop02ID == 0) return;
        view.PropNum01_txt.Text = $"{Bag.GetPropUnitCount(prop01ID)}";
        view.PropNum02_txt.Text = $"{Bag.GetPropUnitCount(prop02ID)}";
    }

    void RefreshTokens()
    {
        view.simpleEnlist_txt.Text = $"{Bag.GetPropUnitCount(SimpleToken)}";
        view.specialEnlist_txt.Text = $"{Bag.GetPropUnitCount(SpecialToken)}";
    }

    void ShowExperience(PlayerData player)
    {
        var isGrowing = player.Level < player.MaxLevel;
        var share = !isGrowing ? 1 : player.Exp == 0 || player.UpExp == 0 ? 0 : player.Exp / (float)player.UpExp;
        view.Sprite_expSlider_sp.FillAmount = share;
        view.Label_exp_txt.Text = isGrowing ? JSUtil.GetPercent(share, 0) : "Max";
    }

    /// <summary>More than what comes back by itself is blue.</summary>
    static string OfCap(uint has, uint cap) => has > cap ? $"[63B8FF]{has}[-]/{cap}" : $"{has}/{cap}";
}
