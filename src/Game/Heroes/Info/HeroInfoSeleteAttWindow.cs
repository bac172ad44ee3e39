namespace Bannerhall.Game;

/// <summary>Ten results of training to choose from, in place of the hero's model.</summary>
public sealed class HeroInfoSeleteAttWindow(HeroInfoUIPanel view, Func<HeroUnit> hero, Action changed)
{
    readonly List<HeroTrainChoice> rows = [];

    public void OpenWindow(List<HeroTrainAttUnit> results)
    {
        view.Obj_offset.Active = true;
        while (rows.Count < results.Count)
        {
            var row = ItemBase.AddRow<HeroTrainChoice>(view.Obj_item, view.Grid_itemList.Object);
            row.mTransform!.Object.OnTap(() => Choose(row));
            rows.Add(row);
        }
        for (var i = 0; i < results.Count; i++) rows[i].Show(results[i]);
        view.Grid_itemList.Reposition();
    }

    public void CloseWindow() => view.Obj_offset.Active = false;

    void Choose(HeroTrainChoice row)
    {
        var result = row.Result;
        if (result.isSelete)
        {
            result.cancel();
            hero().SeleteLessAttribute(result);
        }
        else
        {
            result.Selete();
            hero().SeleteAddAttribute(result);
        }
        row.Show(result);
        changed();
    }
}

/// <summary>One of the results.</summary>
[Template("UI/Heroes/HeroInfoFace", "Obj_item")]
public sealed partial class HeroTrainChoice : ItemBase
{
    [At] SceneObject Sprite_bg;
    [At] SceneObject Sprite_upPower;
    [At] SceneObject Sprite_selete;

    public HeroTrainAttUnit Result { get; private set; }

    public void Show(HeroTrainAttUnit result)
    {
        Result = result;
        Sprite_bg.Active = Sprite_selete.Active = result.isSelete;
        Sprite_upPower.Active = result.isUpPower;
        value1_txt.Text = HeroTrainedRow.Signed(result.py_attack);
        value2_txt.Text = HeroTrainedRow.Signed(result.py_hp);
        value3_txt.Text = HeroTrainedRow.Signed(result.py_phy_def);
        value4_txt.Text = HeroTrainedRow.Signed(result.py_mag_def);
    }
}
