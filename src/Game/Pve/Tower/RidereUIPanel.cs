namespace Bannerhall.Game;

[Template("UI/Trials/RidereFace")]
public partial class RidereUIPanel : PanelBase
{
    [At("LeftObj")] public SceneObject LeftObj;
    [At("LeftObj/ShopBtn_sp")] public Sprite ShopBtn_sp;
    [At("LeftObj/Box_sp")]     public Sprite Box_sp;
    [At("LeftObj/moreBtn_sp")] public Sprite moreBtn_sp;
    [At("LeftObj/baoxiang/baoxiangOpenBtn_sp")]  public Sprite baoxiangOpenBtn_sp;
    [At("LeftObj/baoxiang/baoxiangCloseBtn_sp")] public Sprite baoxiangCloseBtn_sp;
    [At("LeftObj/baoxiang/baoxiangCloseBtn_sp/baoxiang_txt")] public Label baoxiang_txt;

    [At("downLable/tiaozhanbg_go/HightStar_txt")] public Label HightStar_txt;
    [At("downLable/tiaozhanbg_go/PageStar_txt")]  public Label PageStar_txt;
    [At("fullmask_go")]     public Widget fullmask_go;
    [At("EffectGuang_go")]  public SceneObject EffectGuang_go;
    [At("EffectCS_go")]     public SceneObject EffectCS_go;
    [At("floors_fbx")]      public UIFBXDisplaySprite floors_fbx;
    [At("Level1_go")]       public SceneObject Level1_go;
    [At("Level2_go")]       public SceneObject Level2_go;
    [At("Level3_go")]       public SceneObject Level3_go;

    [At("xia_go/CountLable_txt")] public Label CountLable_txt;
    [At("xia_go/CountLable_txt/AttrInfo_txt")]    public Label AttrInfo_txt;
    [At("xia_go/ResetingBtn_sp")] public Sprite ResetingBtn_sp;
    [At("xia_go/ResetingBtn_sp/ResetBtntxt_txt")] public Label ResetBtntxt_txt;
    [At("xia_go/ResetingBtn_sp/globicon_sp")]     public Sprite globicon_sp;
    [At("xia_go/AllBtn_sp")] public Sprite AllBtn_sp;
    [At("BG/LabelCeng")]     public Label LabelCeng;
    [At("BG/LabelResetNum")] public Label LabelResetNum;
}

/// <summary>One of the page's three floors: its name, its stars, and where its guardian stands.</summary>
sealed class TowerFloor
{
    readonly Label name;
    readonly Sprite[] stars;
    readonly SceneObject select;

    /// <param name="place">1 to 3.</param>
    public TowerFloor(SceneObject area, int place)
    {
        (Area, select, Stand) = (area, Part($"Select{place}_go"), Part($"IconModel{place}_go"));
        name = Part($"lable{place}_txt").Get<Label>()!;
        stars = [.. Enumerable.Range(1, 3).Select(star => Part($"star{place}_{star}_sp").Get<Sprite>()!)];

        SceneObject Part(string part) => area.Find(part) ?? throw new InvalidOperationException($"{area.Name} has no {part}");
    }

    public SceneObject Area { get; }
    public SceneObject Stand { get; }

    public void Show(string text, uint won, bool isNext)
    {
        name.Text = text;
        select.Active = isNext;
        for (var i = 0; i < stars.Length; i++) stars[i].Object.Active = won > i;
    }

    /// <summary>Moves a light onto the mark of the floor that can be entered.</summary>
    public void Light(SceneObject effect)
    {
        effect.ChangeParent(select, true);
        effect.Transform.LocalPosition = Vector3.Zero;
        effect.Active = true;
    }
}
