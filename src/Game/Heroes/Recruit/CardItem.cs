namespace Bannerhall.Game;

/// <summary>One drawn card. A hero who was here already shows the chips that he turns into.</summary>
public sealed class CardItem : ItemBase
{
    InstanceIconItem InsIcon = null!;
    Label labName = null!, labNum = null!;
    SceneObject? teXiao;

    /// <summary>What was drawn; a hero stays one, even if chips are shown for him.</summary>
    public PROP_TYPE type;
    public TweenPosition tp = null!;
    public TweenScale ts = null!;

    /// <summary>A hero joins with this card. Should he come twice in a draw, he does with the first.</summary>
    public bool IsJoining { get; private set; }

    /// <summary>The row of what is shown.</summary>
    public JSCItemCfg? prop;
    public SceneObject gameObject = null!;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        gameObject = viewGO;
        InsIcon = new InstanceIconItem(Child("CardIcon")!, IconType.Icon_goods);
        (labName, labNum) = (Child("CardIconName")!.Get<Label>()!, Child("CardIconNum")!.Get<Label>()!);
        teXiao = Child("CardIconps");
        ts = viewGO.Get<TweenScale>()!;
        tp = viewGO.GetOrAdd<TweenPosition>();
        (tp.From, tp.To, tp.Duration) = (Vector3.Zero, viewGO.Transform.LocalPosition, ts.Duration);
        Clear();

        SceneObject? Child(string name) => viewGO.Transform.Children.FirstOrDefault(child => child.Object.Name == name)?.Object;
    }

    public void Init(uint id, uint count)
    {
        prop = CfgMgr.Instance.GetItemCfg((int)id);
        type = (PROP_TYPE)(prop?.type ?? 0);
        IsJoining = false;
        if (type == PROP_TYPE.PT_HERO && Roster.GetHeroUnit((uint)prop!.hero_id) is { } hero)
        {
            var known = ZORUR.GameDataMgr.cardData.beforeHeroList;
            IsJoining = !known.Contains(hero);
            if (IsJoining) known.Add(hero);
            else
            {
                (id, count) = ((uint)hero.config.next_ship, (uint)hero.config.piece_change);
                prop = CfgMgr.Instance.GetItemCfg((int)id);
            }
        }
        if (prop != null) JSUtil.SetNameStr(labName, prop.name, prop.level);
        labNum.Text = $"{count}";
        InsIcon.mTransform!.Object.Active = true;
        InsIcon.SetIconType(() =>
        {
            if (InsIcon.GoodsIcon is not { } icon) return;
            icon.Initialize(id);
            icon.SetNumberState(false);      // the card has a larger label of its own
            icon.SetTipsFace(true);
            icon.SetChouKa(prop?.level ?? 0);
        });
    }

    /// <summary>Sparkles, once the card lies.</summary>
    public void Shine()
    {
        if (teXiao == null) return;
        teXiao.Active = true;
        teXiao.Burst();
    }

    public void Clear()
    {
        labName.Text = labNum.Text = "";
        InsIcon.mTransform!.Object.Active = false;
        if (teXiao != null) teXiao.Active = false;
    }
}
