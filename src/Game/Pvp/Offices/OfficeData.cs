namespace Bannerhall.Game;

public enum OFFICE_NAME { NONE, WANG, CHENGXIANG, TAIWEI, JIANGJUN, TAISHOU, ZHUBU, XIAOWEI, LENTH }

/// <summary>An office of a country with whom the server has named as its holder.</summary>
public sealed class FightforOfficeData(COUNTRY country, OFFICE_NAME office)
{
    public readonly JSCContestCfg? cfg = FightForData.RowOf(office);
    public readonly COUNTRY country = country;
    public readonly OFFICE_NAME office = office;
    public readonly List<FightforPlayerData> playerList = [];
}

/// <summary>Somebody who holds an office.</summary>
public sealed class FightforPlayerData
{
    /// <summary>Only of those without a line-up of their own.</summary>
    public readonly JSCContestRobotCfg? cfg;

    public readonly uint id, power, lv, vipLv, isRealMan;
    public readonly string head, name, officeId, quatily = "tubiaopinzhi_zise";
    public readonly COUNTRY country;
    public readonly OFFICE_NAME office;

    public FightforPlayerData(OfficeRecord record)
    {
        (id, name, lv, vipLv, power) = (record.roleID, record.name ?? "", record.lv, record.vipLv, record.power);
        (head, isRealMan, officeId) = (record.icon ?? "", record.isRealMan, record.office ?? "");
        (country, office) = ((COUNTRY)record.nation, (OFFICE_NAME)record.officeType);
        if (isRealMan != 0) return;
        var rows = ZORUR.GameDataMgr.fightforData.MAX_ROBOT_COUNT;      // the server may count on behind the last one
        if (rows > 0) id = (id + rows - 1) % rows + 1;
        cfg = CfgMgr.Instance.GetContestRobotCfg((int)id);
    }

    /// <summary>His seat, as a challenge names it.</summary>
    public Request10021.Opt Seat => new() { nation = (uint)country, officeType = (uint)office, office = officeId };

    /// <summary>Who fights for a robot.</summary>
    public int[] Monsters =>
        cfg == null ? [] : [.. new[] { cfg.Monster1_ID, cfg.Monster2_ID, cfg.Monster3_ID, cfg.Monster4_ID }.Where(static monster => monster != 0)];
}

/// <summary>A fight for an office that the player had part in.</summary>
public sealed class FightforRecordData(Push13102.Log log)
{
    public readonly uint id = log.rivalID, battleType = log.battleType, power = log.rivalPower, vipLv = log.rivalVipLv, lv = log.rivalLv;
    public readonly uint winOrLose = log.isWin, officeChange = log.isChanged, _activeTime = log.battleTime;
    public readonly string head = log.rivalIcon ?? "", quatily = "tubiaopinzhi_zise", name = log.rivalName ?? "";
    public readonly OFFICE_NAME office = (OFFICE_NAME)log.officeChange, hostOffice = (OFFICE_NAME)log.rivalOffice;
    public readonly COUNTRY count = (COUNTRY)log.nation;

    /// <summary>Seconds since then.</summary>
    public uint activeTime => (uint)Math.Max(0, ZAD.TimeMgr.serverTime - _activeTime);
}
