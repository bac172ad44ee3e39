namespace Bannerhall.Game;

/// <summary>Somebody who explains: a head beside a text that is typed out, with a voice.</summary>
[Template(PATH)]
public sealed partial class GuideTip : ItemBase
{
    public const string PATH = "UI/GuideUI/GuideTip";
    const float WriteEffectSpeed = 0.02f;
    const int Mirrored = 180;

    static readonly Vector3 left_file_pos = new(-360, 52, 0), right_file_pos = new(168, 52, 0);

    [At] public Label Label_file;
    [At] public Sprite Sprite_head;

    int soundID;

    public bool IsShown { set => mTransform!.Object.Active = value; }

    /// <summary>Makes one below a screen's root, from its template.</summary>
    public static GuideTip Make(SceneObject screen) => AddRow<GuideTip>(AssetMgr.GetLoadedTemplate(PATH)!, screen);

    public void UpdateView(int tipId)
    {
        if (CfgMgr.Instance.GetGuideTipCfg(tipId) is not { } row) return;
        soundID = row.sound;
        if (soundID != 0) ZAD.SoundMgr.PlaySound(soundID);
        mTransform!.LocalPosition = new(row.pos_x, row.pos_y, 0);
        Sprite_head.Transform.LocalEuler = new(0, row.rot_y, 0);
        Sprite_head.Transform.LocalPosition = row.rot_y == Mirrored ? left_file_pos : right_file_pos;
        Label_file.Object.GetOrAdd<LabelWriteEffect>().Play(row.file, WriteEffectSpeed);
    }

    /// <summary>Shows a text at once.</summary>
    public void SetFile(string text) => Label_file.Text = text;

    public void OnFinish()
    {
        if (soundID != 0) ZAD.SoundMgr.StopSoundByID(soundID);
        soundID = 0;
    }

    public override void OnDestroy()
    {
        OnFinish();
        base.OnDestroy();
        WidgetBinder.Forget(this);
    }
}

/// <summary>An arrow with a short caption, beside what it points at.</summary>
[Template(PATH)]
public sealed partial class GuideTipBoxItem : ItemBase
{
    public const string PATH = "UI/GuideUI/GuideTipBox";

    static readonly Vector3 above = new(-102, 24, 0), below = new(-102, -17, 0);

    [At] public Sprite arrowsUp_sp;
    [At] public Label arrowsUp_txt;

    public bool IsShown { set => mTransform!.Object.Active = value; }

    public static GuideTipBoxItem Make(SceneObject screen) => AddRow<GuideTipBoxItem>(AssetMgr.GetLoadedTemplate(PATH)!, screen);

    public void UpdateView(int tipId)
    {
        if (CfgMgr.Instance.GetGuideTipCfg(tipId) is { } row) UpdateView(tipId, new(row.pos_x, row.pos_y, 0), isLocal: true);
    }

    public void UpdateView(int tipId, Vector3 at, bool isLocal)
    {
        if (CfgMgr.Instance.GetGuideTipCfg(tipId) is not { } row) return;
        if (isLocal) mTransform!.LocalPosition = at;
        else mTransform!.Position = at;
        arrowsUp_txt.Text = row.file;
        arrowsUp_txt.Transform.LocalPosition = row.rot_x == 0 ? above : below;
        arrowsUp_sp.Transform.LocalEuler = new(row.rot_x, row.rot_y, 0);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        WidgetBinder.Forget(this);
    }
}
