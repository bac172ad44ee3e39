namespace Bannerhall.Game;

/// <summary>The hall in the main scene: while it shows, the town doesn't. Figures stand on its turntable.</summary>
sealed class HallStage
{
    SceneObject? mainModels, mainObj, mingrentangObj, mingrentangYuanpan;

    /// <summary>What the figures belong to: the middle of the turntable, at the height of its top.</summary>
    public SceneObject? Figures { get; private set; }

    public void Open()
    {
        mainModels = mainModels.Alive() ?? RunningGame.Current.Objects.Find("MainModels");
        mainObj = mainObj.Alive() ?? mainModels?.Find("Main");
        mingrentangObj = mingrentangObj.Alive() ?? mainModels?.Find("Mingrentang");
        mingrentangYuanpan = mingrentangYuanpan.Alive() ?? mingrentangObj?.Find("mingrentang/mingrentang_taizi");
        Figures = Figures.Alive() ?? mingrentangObj?.Find("mingrentang/Heros");
        Show(isHall: true);
    }

    public void Close() => Show(isHall: false);

    /// <param name="yaw">In degrees.</param>
    public void Turn(float yaw) => mingrentangYuanpan.Alive()?.Transform.LocalEuler = new Vector3(0, yaw, 0);

    /// <summary>Looks past the turntable, which then stands that many metres to the left of the picture's middle.</summary>
    public void LookAside(float metres) => mingrentangObj.Alive()?.GetBelow<HallView>(includeInactive: true)?.LookAside(metres);

    void Show(bool isHall)
    {
        if (mainObj.Alive() is not { } town || mingrentangObj.Alive() is not { } hall) return;
        (town.Active, hall.Active) = (!isHall, isHall);
    }
}

/// <summary>The hall's eye. While it is open, the town's is closed.</summary>
public sealed class HallView : Component
{
    const float Narrowest = 16 / 9f;      // what has to be in the picture fits one of this shape

    Camera? town;
    float view, middle;

    protected override void OnCreated() => middle = Transform.LocalPosition.X;

    protected override void OnEnable()
    {
        var own = Get<Camera>()!;
        if (view == 0) view = own.FieldOfView;
        foreach (var camera in Camera.All)
            if (camera != own && camera.Object.Tag == Object.Tag) town = camera;
        town.Alive()?.Enabled = false;
        Object.Game.ScreenResized += Fit;
        Fit();
    }

    protected override void OnDisable()
    {
        Object.Game.ScreenResized -= Fit;
        town.Alive()?.Enabled = true;
    }

    public void LookAside(float metres) => Transform.LocalPosition = Transform.LocalPosition with { X = middle - metres };

    void Fit()
    {
        var wide = MathF.Max(1, Narrowest * Object.Game.ScreenHeight / Object.Game.ScreenWidth);
        Get<Camera>()!.FieldOfView = 2 * Maths.RadToDeg * MathF.Atan(MathF.Tan(view * Maths.DegToRad / 2) * wide);
    }
}

/// <summary>Somebody on the turntable.</summary>
sealed class HallFigure(HallStage hall)
{
    readonly FigureLight light = new(bright: Color.FromBytes(255, 236, 190), dark: Color.FromBytes(96, 84, 104));

    string figure = "";
    SceneObject? model;
    (Vector3 At, float Yaw, float Size) stand;

    public bool IsShown
    {
        get;
        set
        {
            field = value;
            model.Alive()?.Active = value;
        }
    }

    /// <summary>Where he stands, in the world.</summary>
    public Vector3? Foot => hall.Figures.Alive()?.Transform.ToWorld(stand.At);

    public void Show(string name)
    {
        IsShown = name != "";
        if (name == figure && model.Alive() != null) return;
        Remove();
        figure = name;
        if (name == "") return;
        AssetMgr.LoadAssetAsync($"CombatUnit/{name}{PathUtil.TemplateExtension}", loaded =>
        {
            if (figure != name || loaded.GetAsset() is not SceneObject template || hall.Figures.Alive() is not { } stage) return;
            model.Alive()?.Destroy();      // asked for twice
            model = template.Instantiate(stage);
            model.Active = IsShown;
            model.HideParticles();
            Stand(stand.At, stand.Yaw, stand.Size);
            light.Fall(model);
        });
    }

    public void Stand(Vector3 at, float yaw, float size)
    {
        stand = (at, yaw, size);
        if (model.Alive()?.Transform is not { } body) return;
        (body.LocalPosition, body.LocalEuler, body.LocalScale) = (at, new Vector3(0, yaw, 0), new Vector3(size));
    }

    public void Light(bool isLit, bool isStone) => light.Set(model, isLit, isStone);

    public void Remove()
    {
        model.Alive()?.Destroy();
        (model, figure) = (null, "");
    }
}
