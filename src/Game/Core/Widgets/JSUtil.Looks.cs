namespace Bannerhall.Game;

// How labels, buttons and names look: bright or dim, coloured or grey.
partial class JSUtil
{
    static readonly Color bright = Color.FromBytes(226, 189, 131);
    static readonly Color dim = Color.FromBytes(139, 102, 83);

    /// <summary>A sprite without red is drawn in grey.</summary>
    public static Color Grey(bool isEnable) => isEnable ? Color.White : new Color(0, 1, 1);

    public static void Lableliang(Label label) => SetGradient(label, Color.White, bright);
    public static void Lablehui(Label label) => SetGradient(label, dim, dim);

    public static void LabelLiangAndBig(Label label)
    {
        Lableliang(label);
        label.FontSize = 52;
    }

    public static void LabelHuiAndSmall(Label label)
    {
        Lablehui(label);
        label.FontSize = 48;
    }

    /// <summary>A name in the colour of its quality, from 1 to 7; any other quality is white.</summary>
    public static void SetNameStr(Label label, string name, int Quatily)
    {
        const int Highest = 7;
        label.UsesGradient = Quatily == Highest;
        if (Quatily == Highest) SetGradient(label, new Color(1, 1, 0), Color.Red);
        label.Text = Quatily is >= 1 and <= Highest ? GetColorTxt(name, Quatily) : GetWhiteTxt(name);
    }

    /// <summary>Enables a button or greys it out, with everything below it.</summary>
    /// <param name="isOffChild">Only the first sprite, label and button that are found.</param>
    /// <param name="isActiveCollider">A grey one can still be tapped.</param>
    public static void SetButtonState(SceneObject btnGo, bool isEnable, bool isOffChild = false, bool isActiveCollider = false)
    {
        if (btnGo.Get<BoxCollider>() is { } box) box.Enabled = isEnable || isActiveCollider;
        var most = isOffChild ? 1 : int.MaxValue;
        foreach (var sprite in btnGo.GetAllBelow<Sprite>(includeInactive: true).Take(most)) sprite.Color = Grey(isEnable);
        foreach (var label in btnGo.GetAllBelow<Label>(includeInactive: true).Take(most)) label.UsesGradient = isEnable;
        foreach (var button in btnGo.GetAllBelow<Button>(includeInactive: true).Take(most))
        {
            button.Normal = Grey(isEnable);
            button.SetState(ButtonState.Normal);
        }
    }

    public static void SetNotHui(Sprite sprite) => SetButtonState(sprite.Object, true);
    public static void SetHui(Sprite sprite, bool isActive) => SetButtonState(sprite.Object, isActive);

    /// <param name="isBoxCollider">Not used.</param>
    public static void SetButtonActive(Button bt, bool isActive, bool isBoxCollider = false) => SetButtonState(bt.Object, isActive);

    public static void SetClickHui(Sprite sprite) => sprite.Color = Grey(false);

    public static void SetToggleState(SceneObject togGo, bool isEnable)
    {
        if (togGo.Get<Sprite>() is { } sprite) sprite.Color = Grey(isEnable);
        foreach (var label in togGo.GetAllBelow<Label>(includeInactive: true)) label.UsesGradient = isEnable;
    }

    static void SetGradient(Label label, Color top, Color bottom)
    {
        label.UsesGradient = true;
        label.GradientTop = top;
        label.GradientBottom = bottom;
    }
}
