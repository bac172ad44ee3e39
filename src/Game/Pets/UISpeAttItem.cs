namespace Bannerhall.Game;

/// <summary>A special attribute of a pet, and the star that wakes it.</summary>
[Template("UI/PetsUI/PetsGrowup/Pet_infor_tog", "Panel_list_pn/Obj_speAtt_go/Obj_speAtt_item_go")]
public sealed partial class UISpeAttItem : ItemBase
{
    static readonly Color activeCor = Color.Green, unActiveCor = Color.FromBytes(133, 115, 107);

    [At("Label_name")]      Label labelName;
    [At("Label_att")]       Label labelAtt;
    [At("Label_term_tip1")] Label labelTermTip1;
    [At("Label_term_tip2")] Label labelTermTip2;
    [At("Grid_star")]       Grid gridStar;

    Vector3 tipInitPos;

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        tipInitPos = labelTermTip2.Transform.LocalPosition;
    }

    /// <summary>For a pet of the player.</summary>
    public void UpdateItem(PetUnit pet, JSCPetSpecailAttCfg row)
    {
        var star = pet.LockStarSpecailAtt(row.id);
        Show(row, star, star < 0 || pet.StarLv >= star);
    }

    /// <summary>For a kind that he may not have.</summary>
    public void UpdateItem(JSCPetsCfg kind, JSCPetSpecailAttCfg row) => Show(row, PetUnit.StarThatWakes(kind, row.id), isAwake: false);

    void Show(JSCPetSpecailAttCfg row, int star, bool isAwake)
    {
        mTransform!.Object.Active = true;
        labelName.Text = $"【{row.name}】";
        labelAtt.Text = (row.att_key1 == "" ? "" : $"{JSUtil.GetAttributeName(row.att_key1)}: +{row.att_value1}  ")
            + (row.att_key2 == "" ? "" : $"{JSUtil.GetAttributeName(row.att_key2)}: +{row.att_value2}");
        UnitMarks.Show(gridStar, star);
        labelTermTip2.Transform.LocalPosition = new Vector3(tipInitPos.X + (star - 1) * gridStar.CellWidth, tipInitPos.Y, 0);
        labelName.Color = labelAtt.Color = labelTermTip1.Color = labelTermTip2.Color = isAwake ? activeCor : unActiveCor;
    }
}
