namespace Bannerhall.Game;

/// <summary>
/// Training changes the four main attributes a little, up or down. The player keeps what he likes: one result or none,
/// and of ten any that he chooses.
/// </summary>
[Template("UI/Heroes/HeroInfoFace", "Sprite_peiyang_go")]
public sealed partial class HeroTrainingPage : HeroPage
{
    const int ForPills = 1, ForGold = 5;      // rows of the prices
    const int KeepSound = 235;

    readonly List<HeroTrainedRow> rows = [];
    HeroInfoSeleteAttWindow choice;
    bool isTraining, isSaving;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        rows.AddRange(Rows<HeroTrainedRow>(att_go));
        choice = new HeroInfoSeleteAttWindow(screen.View, () => Hero, ShowSums);
        Button_peiyang_one_go.OnTapOnce(() => ReqPeiyang(1));
        Button_peiyang_ten_go.OnTapOnce(() => ReqPeiyang(10));
        Button_peiyang_large_go.OnTapOnce(() => ReqPeiyang(1));      // of ten results he chooses
        Button_pyguding_large_go.OnTap(Keep);
    }

    public override void Refresh()
    {
        var (pills, gold) = (CfgMgr.Instance.GetHeroTrainCfg(ForPills)!, CfgMgr.Instance.GetHeroTrainCfg(ForGold)!);
        Label_py_surplusSum_txt.Text = $"{Held(pills.item)}";
        Label_py_surplus_txt.Text = $"{pills.itemnum}";
        Label_py_yuanbao_surplus_txt.Text = $"{gold.yuanbao}";
        Label_py_peiyangdan_surplus_txt.Text = $"{gold.itemnum}";
        ShowResults();
    }

    public override void Listen(EventListeners on)
    {
        on.Add(MsgHero.TrainedWithGoods, ShowResults);
        on.Add(MsgHero.TrainedWithGold, ShowResults);
        on.Add(JsClient.Answered, (route, _) =>
        {
            if (route is "10321" or "10323") isTraining = false;      // refused or not
        });
        on.Add(MsgHero.TrainingKept, isKept =>
        {
            isSaving = false;
            if (!isKept) return;
            ShowResults();
            screen.RefreshRedPointState();
        });
    }

    /// <summary>The next one's page is on its way, and a tap would count for him.</summary>
    public override void HeroChanged() => choice.CloseWindow();

    public override void Left() => choice.CloseWindow();

    public override void Closed()
    {
        Left();
        isTraining = isSaving = false;
    }

    void ShowResults()
    {
        if (!mTransform!.Object.Active) return;      // they wait until the player comes back
        if (Hero.IsTrianUnSeleteAttribute) choice.OpenWindow(Hero.GetTrainAttList());
        else choice.CloseWindow();
        screen.View.Texture_hero_fbx.Object.Active = !Hero.IsTrianUnSeleteAttribute;
        ShowSums();
    }

    /// <summary>What has been kept, what would be added, and what can be done now.</summary>
    void ShowSums()
    {
        var waits = Hero.IsTrianUnAddAttribute;
        (uint Kept, int Added, int Limit)[] values =
        [
            (Hero.py_attack, Hero.py_add_attack, 1), (Hero.py_hp, Hero.py_add_hp, 4), (Hero.py_phy_def, Hero.py_add_phy_def, 2),
            (Hero.py_mag_def, Hero.py_add_mag_def, 3),
        ];
        for (var i = 0; i < rows.Count; i++) rows[i].Show(values[i].Kept, Hero.TrainingLimit(values[i].Limit), waits ? values[i].Added : null);
        Button_peiyang_one_go.Active = Button_peiyang_ten_go.Active = !waits;
        Button_peiyang_large_go.Active = Button_pyguding_large_go.Active = waits;
        var isFull = rows.TrueForAll(static row => row.IsFull);
        JSUtil.SetButtonState(Button_peiyang_one_go, !isFull);
        JSUtil.SetButtonState(Button_peiyang_ten_go, !isFull);
        // A result without loss is kept; ten are rolled only once.
        var hasLoss = Array.Exists(values, static it => it.Added < 0);
        JSUtil.SetButtonState(Button_peiyang_large_go, !Hero.IsTrianUnSeleteAttribute && hasLoss);
        effect_peiyangGuding_go.Active = !hasLoss
            || Roster.IsPowerPromote(Hero, Hero.py_add_attack, Hero.py_add_hp, Hero.py_add_phy_def, Hero.py_add_mag_def);
    }

    void ReqPeiyang(uint times)
    {
        if (isTraining || screen.IsBusy) return;
        var isForPills = Toggle_pydanyao_tog.Value;
        var price = CfgMgr.Instance.GetHeroTrainCfg(isForPills ? ForPills : ForGold)!;
        if (Held(price.item) < price.itemnum * (long)times) ShowSources(price.item);
        else if (isForPills || Player.IsGoldFulfil(times * (uint)price.yuanbao))
        {
            isTraining = true;
            if (isForPills) MsgHero.Instance.ReqHeroPeiyangProp(Hero.id, times);
            else MsgHero.Instance.ReqHeroPeiyangYuanbao(Hero.id, times);
        }
    }

    void Keep()
    {
        if (isSaving || isTraining || screen.IsBusy) return;      // other results are on their way: he would keep what he has not seen
        isSaving = true;
        foreach (var row in rows) row.Shine();
        ZAD.SoundMgr.PlaySound(KeepSound);
        var results = Hero.GetTrainAttList();
        MsgHero.Instance.ReqHeroPeiyangSave(Hero.id, [.. Enumerable.Range(0, results.Count).Where(i => results[i].isSelete).Select(static i => (uint)i)]);
    }
}

/// <summary>One attribute that is trained.</summary>
[Template("UI/Heroes/HeroInfoFace", "row_go")]
public sealed partial class HeroTrainedRow : ItemBase
{
    [At] SceneObject full_sp;
    int? change;

    public bool IsFull { get; private set; }

    /// <param name="added">What waits to be kept; null for nothing.</param>
    public void Show(uint kept, int limit, int? added)
    {
        IsFull = limit < 0 || kept >= limit;
        value_txt.Text = $"{kept}/{limit}";
        value_sp.FillAmount = limit <= 0 ? 1 : Math.Min(1, kept / (float)limit);
        full_sp.Active = IsFull;
        change = IsFull ? null : added;
        add_txt.Text = change is { } sum ? Signed(sum) : "";
        mark_sp.Object.Active = change != null;
        mark_sp.SpriteName = change switch { > 0 => "ui/up", < 0 => "ui/down", _ => "ui/pip.grey" };
    }

    public void Shine()
    {
        if (IsFull) return;
        loss_go.Active = change < 0;
        if (change < 0) loss_go.Get<TweenAlpha>()!.Restart();
        else shine_ps.Burst();
    }

    internal static string Signed(int change) => change < 0 ? JSUtil.GetRedTxt($"{change}") : JSUtil.GetGreenTxt($"+{change}");
}
