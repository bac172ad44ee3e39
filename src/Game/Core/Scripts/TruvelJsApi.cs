using static Bannerhall.Game.CallJSApi;

namespace Bannerhall.Game;

/// <summary>
/// What the engine side may ask of the script side. A feature adds its operations in its own folder:
/// <code>partial class TruvelJsApi { public void TriggerGuide(int guideID) => ZORUR.GuideMgr.TriggerGuide(guideID); }</code>
/// </summary>
public sealed partial class TruvelJsApi
{
    public void Logout() => ZORUR.Logout();

    /// <summary>Gives the battle side copies of the mirrors that the current stage needs.</summary>
    public void LoadJsObjToCs()
    {
        LoadJsObjToCSInternal(JsObjToCSID.levelData);
        LoadJsObjToCSInternal(JsObjToCSID.playerData);
        LoadJsObjToCSInternal(JsObjToCSID.heroData);
        LoadJsObjToCSInternal(JsObjToCSID.guideData);

        var kind = BattleKind.Of(Levels.GetCheckPointUnit().bigType);
        if (kind.Fighters is { } fighters) ZAD.CSGameDataMgr.heroData.TakeFighters(fighters);
        LoadJsObjToCSInternal(kind.Needs);
    }

    public void LoadJsObjToCSInternal(JsObjToCSID id)
    {
        switch (id)
        {
            case JsObjToCSID.levelData: CopyLevelData(); break;
            case JsObjToCSID.playerData: CopyPlayerData(); break;
            case JsObjToCSID.heroData: CopyHeroData(); break;
            case JsObjToCSID.ridereData: CopyRidereData(); break;
            case JsObjToCSID.guideData: CopyGuideData(); break;
            case JsObjToCSID.bossData: CopyBossData(); break;
            case JsObjToCSID.ShiliBossData: CopyShiliBossData(); break;
            case JsObjToCSID.fightforData: CopyFightforData(); break;
            case JsObjToCSID.campfightData: CopyCampfightData(); break;
            case JsObjToCSID.provingGround: CopyProvingGroundData(); break;
            case JsObjToCSID.arenaInterServiceData: CopyArenaInterServiceData(); break;
        }
    }

    // Each mirror's feature hands its own JSON text to the battle's record of the same name:
    // ZAD.CSGameDataMgr.bossData.LoadData(JSON.stringify(ZORUR.GameDataMgr.bossData.ToCSObj()))
    partial void CopyLevelData();
    partial void CopyPlayerData();
    partial void CopyHeroData();
    partial void CopyRidereData();
    partial void CopyGuideData();
    partial void CopyBossData();
    partial void CopyShiliBossData();
    partial void CopyFightforData();
    partial void CopyCampfightData();
    partial void CopyProvingGroundData();
    partial void CopyArenaInterServiceData();
}
