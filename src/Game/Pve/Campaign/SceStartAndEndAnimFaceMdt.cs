namespace Bannerhall.Game;

[Template("UI/SceneUI/SceStartAndEndAniFace")]
public partial class SceStartAndEndAimUIPanel : PanelBase;

/// <summary>The title of a chapter at its beginning; at its end also how it went on.</summary>
[Screen(PanelID.SceStartAndEndAniFace, "CheckStartAndEndAniFace", Field = "sceStartAndEndAniMdt")]
public sealed partial class SceStartAndEndAnimFaceMdt : MediatorBase<SceStartAndEndAimUIPanel>
{
    const int Start = 0, End = 1;
    const float SecondsEach = 0.02f;

    ChapterUnit? chapter;
    int sceType;
    LabelWriteEffect? writeEffect;

    public void SetData(int chapterId, int openType) => (sceType, chapter) = (openType, Levels.GetChapterUnit(chapterId));

    public override void OnInit() => view.Button_Close_go.OnTap(OnClickCloseBtn);

    public override void OnOpen()
    {
        view.mTransform!.LocalScale = Vector3.One;
        if (sceType == End) UpdateEndAniPanel();
        else if (sceType == Start) UpdateStarAniPanel();
        (view.Obj_start_go.Active, view.Obj_end_go.Active) = (sceType == Start, sceType == End);
        view.Label_close_tip_txt.Transform.LocalPosition = new Vector3(0, sceType == End ? -316 : -185, 0);
    }

    void UpdateStarAniPanel()
    {
        (view.Label_start_chapter_txt.Text, view.Label_start_chapter_name_txt.Text) = (chapter?.cfg.chapter ?? "", chapter?.cfg.chapterName ?? "");
        view.Label_close_tip_txt.Object.Active = true;
    }

    void UpdateEndAniPanel()
    {
        (view.Label_end_chapter_txt.Text, view.Label_end_chapter_name_txt.Text, view.Label_end_des_txt.Text) = (chapter?.cfg.chapter ?? "",
            chapter?.cfg.chapterName ?? "", "");
        view.Label_close_tip_txt.Object.Active = view.Sprite_end_finish_ident_sp.Object.Active = false;
        PlayEndAnimation();
    }

    void PlayEndAnimation()
    {
        view.Label_end_des_txt.Object.Active = true;
        writeEffect = view.Label_end_des_txt.Object.Add<LabelWriteEffect>();
        writeEffect.AddFunctionList(PlayEndFnishIdelTw);
        writeEffect.Play(chapter?.cfg.des ?? "", SecondsEach);
    }

    void PlayEndFnishIdelTw()
    {
        view.Sprite_end_finish_ident_sp.Object.Active = view.Label_close_tip_txt.Object.Active = true;
        foreach (var move in view.Sprite_end_finish_ident_sp.Object.GetAll<Tween>()) move.Restart();
    }

    /// <summary>The first tap on a text that is still being written shows all of it.</summary>
    void OnClickCloseBtn()
    {
        if (sceType == End && writeEffect.Alive() is { isPlaying: true } writing)
        {
            view.Label_close_tip_txt.Object.Active = true;
            writing.Stop();
        }
        else if (sceType is Start or End) Screens.CloseCheckStartAndEndAniFace();
    }

    public override void OnClose()
    {
        if (writeEffect.Alive() is { } writing) writing.Object.Destroy(writing);
        writeEffect = null;
    }
}
