namespace Bannerhall.Game;

/// <summary>The tab of a formation.</summary>
[Template("UI/Team/EmbattleFace", "EmbattleItem")]
public sealed partial class EmbattleItem : ItemBase
{
    [At] SceneObject Select_sp;
    [At] SceneObject hint_sp;
    EmbattleFaceMdt screen;

    public JSCEmbattleCfg embattleCfg { get; private set; }

    static EmbattleData Formations => ZORUR.GameDataMgr.embattleData;

    public void Init(JSCEmbattleCfg row, EmbattleFaceMdt owner)
    {
        (embattleCfg, screen) = (row, owner);
        mTransform!.Object.Name = row.name;
        Label.Text = row.name;
        Icon_sp.OnTap(OnClick_SetTab);
        ZEventCenter.AddEventListener(MsgLogin.PlayerChanged, Notify);
        ZEventCenter.AddEventListener(MsgEmbattle.LevelRaised, Notify);
    }

    /// <summary>The tab belongs to the template: it stays where it is.</summary>
    public override void OnDestroy()
    {
        ZEventCenter.RemoveEventListener(MsgLogin.PlayerChanged, Notify);
        ZEventCenter.RemoveEventListener(MsgEmbattle.LevelRaised, Notify);
        mTransform = null;
    }

    public void Refresh()
    {
        JSUtil.SetButtonState(Icon_sp.Object, !embattleCfg.IsAbove(Player.Level), isActiveCollider: true);
        hint_sp.Active = Formations.NotifyEmbattle(embattleCfg);
    }

    public void SetSelect(bool isSelect) => Select_sp.Active = isSelect;

    void Notify() => Refresh();

    void OnClick_SetTab()
    {
        if (embattleCfg.IsAbove(Player.Level)) Say(Texts.OpensAtLevel, embattleCfg.levelLimit);
        else if (Formations.GetEmbattlePosition(embattleCfg.id)?.embattleNodeList.Count >= embattleCfg.NodeIds.Length) screen.RefreshShow(embattleCfg.id);
        else EDebug.LogError("客户端和服务器端配置不一致！！！");
    }
}

/// <summary>A node of the formation, with the line to the one before it.</summary>
[Template("UI/Team/EmbattleFace", "EmbattleNodeItem")]
public sealed partial class EmbattleNodeItem : ItemBase
{
    const int NameFrom = 3, Bright = 7;
    const string StraightLine = "Line";

    static readonly Color closed = new(0, 1, 1, 1), grey = new(0.5f, 0.5f, 0.5f, 1), named = new(0.9607843f, 0.8901961f, 0.6627451f, 1);

    [At] SceneObject Effect;

    public void Show(JSCEmbattleCfg formation, JSCEmbattleNodeCfg row, EmbattleNode? node, SceneObject line)
    {
        var level = node?.nodeLevel ?? 0;
        var (isLock, isFull) = (ZORUR.GameDataMgr.embattleData.IsUnLock(formation, row), level >= row.addtimes);
        mTransform!.Object.Name = $"embattle{row.id}";
        mTransform.LocalPosition = string.IsNullOrEmpty(row.iconpos) ? Vector3.Zero : JSUtil.FormatVector3ByStr(row.iconpos);
        (Icon_sp.SpriteName, Icon_sp.Color) = (row.icon, isLock ? closed : Color.White);
        NodeName_SP.SpriteName = row.attr_name;
        (NodeName_lb.Text, NodeName_lb.Color) = (row.name.Length > NameFrom ? row.name[NameFrom..] : "", isLock ? grey : named);
        (NodeLevel_txt.Text, NodeLevel_txt.Color) = ($"{level}/{row.addtimes}", isLock ? grey : Color.Green);
        Effect.Active = isFull;
        if (row.line > 0) DrawLine(row, level >= Bright, line);
        var isDone = node == null || isFull;
        mTransform.Object.OnTap(() => Screens.OpenEmbattleAttrInfoFace(formation.id, node, row, isLock || isDone, isDone));
    }

    void DrawLine(JSCEmbattleNodeCfg row, bool isBright, SceneObject template)
    {
        var line = template.Instantiate(mTransform!.Object);
        line.Active = true;
        line.Transform.LocalPosition = JSUtil.FormatVector3ByStr(row.linepos);
        line.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(row.lineangle));
        var sprite = line.Get<Sprite>()!;
        var isStraight = row.linetype == StraightLine;
        sprite.SpriteName = (isStraight ? "pic_zhixian0" : "pic_zhexian0") + (isBright ? "1" : "2");
        (sprite.Width, sprite.Height) = isStraight ? (160, isBright ? 30 : 20) : ((int)row.linelenth, (int)row.linewidth);
    }
}
