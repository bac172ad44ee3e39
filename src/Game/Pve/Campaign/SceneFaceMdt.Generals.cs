using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

// Famous generals stand on the map in person.
partial class SceneFaceMdt : IZUpdate
{
    const float GeneralSize = 0.27f;

    readonly List<(Statue Figure, string Name)> generals = [];

    static UIModelDisplayMgr Models => UIModelDisplayMgr.Instance;

    void PlaceGenerals(SceneLevel? page)
    {
        RemoveGenerals();
        if (_cur_chapter_type != FunctionType.CBT_mingjiang || page == null) return;
        view.generals_fbx.Bind(MDT_Heros);
        foreach (var marker in page.SceItemList) generals.Add((marker.CreateModel(view.generals_fbx), marker.ModelName));
    }

    void RemoveGenerals()
    {
        view.generals_fbx.Object.Active = false;
        if (generals.Count == 0) return;
        view.generals_fbx.UnBind();
        foreach (var (figure, _) in generals) figure.Remove();
        generals.Clear();
    }

    /// <summary>They move with their page, and step aside while another screen shows somebody on the same stage.</summary>
    public void ZUpdate()
    {
        if (generals.Count == 0) return;
        var isTheirs = Models.GetModelDisplay(MDT_Heros) is { Shared: false };
        if (view.generals_fbx.Object.Active != isTheirs) ShowGenerals(isTheirs);
        foreach (var (figure, _) in generals) figure.Stand(GeneralSize, 0);
    }

    void ShowGenerals(bool isTheirs)
    {
        view.generals_fbx.Object.Active = isTheirs;
        if (isTheirs)
        {
            Models.SetActive(MDT_Heros, isShow: false);      // what the other screen showed
            Models.ResetCameraParaInNormalFace(MDT_Heros);
        }
        foreach (var (figure, name) in generals)
            if (isTheirs) figure.Show(name);
            else figure.Hide();
    }
}
