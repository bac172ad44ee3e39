namespace Bannerhall.Game;

public delegate void OnFunction(int value, bool isSelected);

/// <summary>One tab of a bar: bright and raised while it is selected, with what it stands for shown beside it.</summary>
public class MToggleItem : ItemBase
{
    Color seleteT = Color.White, unSeleteT = Color.FromBytes(139, 102, 83), seleteB = Color.FromBytes(216, 181, 127), unSeleteB = Color.FromBytes(139, 102, 83);
    Vector3 seleteLabelPos = new(0, -6, 0), unSeleteLabelPos = new(0, -6, 0);
    Label? font;
    Sprite? normalSprite;
    Widget? seleteSprite;
    BoxCollider? boxCollider;
    SceneObject? targeGo;
    OnFunction? onFunction;

    /// <param name="targeGo">Shown only while the tab is selected.</param>
    /// <param name="onFunction">Told whenever the tab is selected or not.</param>
    public MToggleItem(SceneObject viewGO, SceneObject? targeGo, int toggleValue, OnFunction? onFunction)
    {
        OnAwake(viewGO);
        (this.targeGo, ToggleValue, this.onFunction) = (targeGo, toggleValue, onFunction);
        if (targeGo != null) targeGo.Active = false;
    }

    public int ToggleValue { get; private set; }

    /// <summary>For owners, who mark here whether the tab's function is unlocked.</summary>
    public bool IsFunctionActive;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        font = viewGO.Find("Label")?.Get<Label>();
        seleteSprite = viewGO.Find("Sprite_selete")?.Get<Widget>();
        normalSprite = viewGO.Get<Sprite>();
        boxCollider = viewGO.Get<BoxCollider>();
    }

    public void SetFontStateColor(Color selectedTop, Color top, Color selectedBottom, Color bottom) =>
        (seleteT, unSeleteT, seleteB, unSeleteB) = (selectedTop, top, selectedBottom, bottom);

    public void SetFontPosition(Vector3 selected, Vector3 notSelected) => (seleteLabelPos, unSeleteLabelPos) = (selected, notSelected);

    public void SetToggleName(string text)
    {
        if (font != null) font.Text = text;
    }

    public void UpdateView(bool isToggle)
    {
        if (seleteSprite != null) seleteSprite.Alpha = isToggle ? 1 : 0;
        if (font != null)
        {
            (font.UsesGradient, font.GradientTop, font.GradientBottom) = (true, isToggle ? seleteT : unSeleteT, isToggle ? seleteB : unSeleteB);
            font.Transform.LocalPosition = isToggle ? seleteLabelPos : unSeleteLabelPos;
        }
        if (targeGo != null) targeGo.Active = isToggle;
        onFunction?.Invoke(ToggleValue, isToggle);
    }

    public void SetToggleActive(bool isActive, bool isBoxCollider)
    {
        if (normalSprite != null) normalSprite.Color = isActive ? Color.White : new Color(0, 1, 1);
        if (boxCollider != null) boxCollider.Enabled = isBoxCollider;
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        ToggleValue = 0;
        (font, normalSprite, seleteSprite, boxCollider, targeGo, onFunction) = (null, null, null, null, null, null);
    }
}
