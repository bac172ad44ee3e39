using System.Globalization;

namespace Bannerhall.Game;

// The player as others want it: channels, and the battle.
partial class PlayerData
{
    const int RoleText = 38, RisenRoleText = 39;

    /// <summary>A new role carries its number as its name.</summary>
    public bool IsNamed => Name != ID.ToString(CultureInfo.InvariantCulture);

    public string UnionNameOrNone => UnionName != "" ? UnionName : Text(Texts.NoAllianceYet);

    /// <summary>The role as the channels take it.</summary>
    public object?[] RoleReport()
    {
        var login = ZORUR.GameDataMgr.loginData;
        var server = login.CurrentServerUnit;
        return
        [
            ID, Name, Level, server.server_id, server.showname, CreateRoleTime, "-1", Balance, VipLevel, UnionNameOrNone,
            Text(RoleText, Name), ItemData.GOLD, Gold, Power, UnionID,
            ZORUR.GameDataMgr.buddyData.BuddyListToJson_360(), login.sdkLoginData?.token ?? "",
        ];
    }

    /// <summary>The same after a rise of the level, where the channels take some of the numbers as texts.</summary>
    public object?[] RisenRoleReport()
    {
        var report = RoleReport();
        foreach (var place in (int[])[0, 2, 5, 8]) report[place] = Convert.ToString(report[place], CultureInfo.InvariantCulture);
        report[10] = Text(RisenRoleText, Name);
        return report;
    }

    /// <summary>Tells the channels who has come to play.</summary>
    public void ReportEntering()
    {
        PluginsSdkMgr.ROLEENTERGAME.Raise(RoleReport());
        PluginTlog.ROLE_PROPERTY.Raise([$"{Level}", Name, $"{Power}", $"{CreditGoldNum}", $"{Gold}", $"{Copper}", $"{VipLevel}"]);
    }

    /// <summary>The copy that a battle gets.</summary>
    public PalyerDataCSObj ToCSObj() => new()
    {
        ID = ID, name = Name, icon = Icon, rank = ArenaRank, lv = Level, exp = Exp, power = Power, uPower = Power,
        Fighting = Fighting, currentOtherPlayer = currentOtherPlayer?.ToCSObj(), devilSkillData = devilSkillData,
    };

    public FictitiousHeroData? IsFictitiousHeroData(int hallOfFameItemId) => fictitiousHeroData.Find(item => item.itemInfo.itemID == hallOfFameItemId);
}

partial class TruvelJsApi
{
    partial void CopyPlayerData() => ZAD.CSGameDataMgr.playerData.LoadData(JSON.stringify(Player.ToCSObj()));
}
