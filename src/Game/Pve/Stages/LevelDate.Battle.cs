using System.Text.Json;

namespace Bannerhall.Game;

// What a battle is told of its stage.
partial class LevelDate
{
    /// <summary>The stage as it was when it was entered last; another one is taken as never won.</summary>
    public string ToCSObj()
    {
        var known = Entered is { } entered && entered.id == curMapID ? entered : null;
        return JsonSerializer.Serialize(new
        {
            id = curMapID, stars = known?.stars ?? 0, surpEnterCount = known?.surpEnterCount ?? 0, state = known?.state ?? CHECK_POINT_STATE.CPS_UNLOCK,
        });
    }
}

partial class TruvelJsApi
{
    partial void CopyLevelData() => ZAD.CSGameDataMgr.levelData.LoadData(ZORUR.GameDataMgr.levelData.ToCSObj());

    partial void FindStageKind(ref FunctionType kind) =>
        kind = (FunctionType)(CfgMgr.Instance.GetCheckpointCfg((int)ZORUR.GameDataMgr.levelData.curMapID)?.bigType ?? 0);
}
