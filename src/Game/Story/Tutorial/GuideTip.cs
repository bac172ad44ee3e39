namespace Bannerhall.Game;

/// <summary>Somebody who explains: a head beside a text that is typed out, with a voice.</summary>
[Template(PATH)]
public sealed partial class GuideTip : ItemBase
{
    public const string PATH = "UI/GuideUI/GuideTip";
    const float WriteEffectSpeed = 0.02f;
    const int Mirrored = 180;

    const float Padding = 26, LeastHeight = 96, FromHeadToPaper = 78;
    const float FaceWidth = 0.7f, FaceHeight = 0.85f;      // shares of the head's picture; the rest is empty
    const int Narrower = 12, BesideText = 40;

    static readonly Vector3 left_file_pos = new(-360, 52, 0), right_file_pos = new(168, 52, 0);

    int soundID, lineWidth;

    public bool IsShown { set => mTransform!.Object.Active = value; }

    /// <summary>Makes one below a screen's root, from its template.</summary>
    public static GuideTip Make(SceneObject screen) => AddRow<GuideTip>(AssetMgr.GetLoadedTemplate(PATH)!, screen);

    public void UpdateView(int tipId)
    {
        if (CfgMgr.Instance.GetGuideTipCfg(tipId) is not { } row) return;
        soundID = row.sound;
        if (soundID != 0) ZAD.SoundMgr.PlaySound(soundID);
        mTransform!.LocalPosition = new(row.pos_x, row.pos_y, 0);
        var isLeft = row.rot_y == Mirrored;
        Sprite_head.Transform.LocalEuler = new(0, row.rot_y, 0);
        Sprite_head.Transform.LocalPosition = isLeft ? left_file_pos : right_file_pos;
        FitPaper(row.file, isLeft);
        Label_file.Object.GetOrAdd<LabelWriteEffect>().Play(row.file, WriteEffectSpeed);
    }

    /// <summary>The lines are about as long as each other: no word is left alone on the last one.</summary>
    void BalanceLines()
    {
        if (lineWidth == 0) lineWidth = Label_file.Width;
        Label_file.Width = lineWidth;
        var height = Label_file.PrintedSize.Y;
        while (Label_file.Width > lineWidth / 2 && Label_file.PrintedSize.Y <= height) Label_file.Width -= Narrower;
        if (Label_file.PrintedSize.Y > height) Label_file.Width += Narrower;
    }

    /// <summary>The paper is as large as its text, and its tail points at the head.</summary>
    void FitPaper(string text, bool isLeft)
    {
        Label_file.Text = text;
        BalanceLines();
        back_sp.Width = Label_file.Width + 2 * BesideText;
        back_sp.Height = (int)Math.Max(LeastHeight, Label_file.PrintedSize.Y + 2 * Padding);
        Label_file.Text = "";
        back_sp.SpriteName = isLeft ? "ui/bubble" : "ui/bubble.mine";
        var middle = Sprite_head.Transform.LocalPosition + new Vector3((isLeft ? 1 : -1) * (FromHeadToPaper + back_sp.Width / 2f), 0, 0);
        back_sp.Transform.LocalPosition = middle;
        Label_file.Transform.LocalPosition = middle + new Vector3(-Label_file.Width / 2f, back_sp.Height / 2f - Padding, 0);
    }

    static Rect Extent(Vector3 middle, float width, float height) => new(middle.X - width / 2, middle.Y - height / 2, width, height);

    /// <summary>Moves to where it hides nothing that is being talked about; the row's place is only a wish.</summary>
    public void KeepClearOf(Transform target)
    {
        var wish = mTransform!.LocalPosition;
        var place = RoomForTip.Find(mTransform.Parent!, target, new(wish.X, wish.Y),
            Extent(Sprite_head.Transform.LocalPosition, Sprite_head.Width * FaceWidth, Sprite_head.Height * FaceHeight),
            Extent(back_sp.Transform.LocalPosition, back_sp.Width, back_sp.Height));
        mTransform.LocalPosition = new(place.X, place.Y, 0);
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
