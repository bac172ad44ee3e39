namespace Bannerhall.Game;

/// <summary>All grades of a piece's gem master, with what the gems must come to. The grade that is reached stands out.</summary>
/// <remarks>Shows the piece that was chosen in <see cref="EquipData"/>.</remarks>
[Screen(PanelID.EquipGemMasterFace)]
public sealed partial class EquipGemMasterFaceMdt : MediatorBase<EquipGemMasterFaceView>
{
    const int Needed = 40875;

    static EquipData Data => ZORUR.GameDataMgr.equipData;

    public override void OnInit() => view.Close_sp.OnTap(Screens.CloseEquipGemMasterFace);

    public override void OnOpen()
    {
        if (Data.GetEquipUnit(Data.CurSeleteEquipId) is { } piece) UpdateFace(piece);
    }

    /// <summary>Two pairs of labels lie on each other; a line stands in one of them and is empty in the other.</summary>
    void UpdateFace(EquipUnit piece)
    {
        var reached = EquipUnit.maxlv2DuanWei(piece);
        var grades = Enumerable.Range(1, EquipData.equipGemMaxlv).Select(grade => (IsReached: grade == reached,
            Points: Text(Needed, EquipUnit.maxlvAtEquipQuatily(piece, grade)), Bonus: EquipData.GetGemMasterAtt(piece, grade))).ToList();
        view.Info_txt.Text = string.Concat(grades.Select(static grade => (grade.IsReached ? "" : grade.Points) + "\n"));
        view.InfoAtt_txt.Text = string.Concat(grades.Select(static grade => (grade.IsReached ? "" : grade.Bonus) + "\n"));
        view.CurInfoLv_txt.Text = string.Concat(grades.Select(static grade => (grade.IsReached ? grade.Points : "") + "\n"));
        view.CurInfoAtt_txt.Text = string.Concat(grades.Select(static grade => (grade.IsReached ? grade.Bonus : "") + "\n"));
    }
}

[Template("UI/EquipUI/EquipGemMasterFace")]
public partial class EquipGemMasterUIPanel : PanelBase;

public sealed class EquipGemMasterFaceView : EquipGemMasterUIPanel;
