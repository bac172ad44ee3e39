namespace Bannerhall.Game;

/// <summary>What an awakening has changed.</summary>
[Screen(PanelID.GodEquipAwakenInfoFace, "GodEquipAwakenInfoFace")]
public sealed partial class GodEquipAwakenInfoMdt : MediatorBase<GodEquipAwakenInfoUIPanel>
{
    public override void OnInit() => view.bg_go.OnTap(Screens.CloseGodEquipAwakenInfoFace);

    public override void OnOpen()
    {
        if (ZORUR.GameDataMgr.godEquipData.Chosen is not { awakenBeforeAtt: var before, awakenCurAtt: var now } weapon) return;
        view.Before_Atk_txt.Text = $"{before[0]}";
        view.Before_Hp_txt.Text = $"{before[1]}";
        view.Before_Phydef_txt.Text = $"{before[2]}";
        view.Before_magdef_txt.Text = $"{before[3]}";
        view.Cur_Atk_txt.Text = $"{now[0]}";
        view.Cur_Hp_txt.Text = $"{now[1]}";
        view.Cur_Phydef_txt.Text = $"{now[2]}";
        view.Cur_magdef_txt.Text = $"{now[3]}";
        view.AwakenInfo_txt.Text = weapon.awakenLvDes;
        view.BeforeInfo_go.Restart();
    }
}

[Template("UI/GodEquip/GodEquipAwakenInfoFace")]
public partial class GodEquipAwakenInfoUIPanel : PanelBase
{
    [At] public TweenPosition BeforeInfo_go;
}
