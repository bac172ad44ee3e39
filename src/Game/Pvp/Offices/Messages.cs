namespace Bannerhall.Game;

/// <summary>Who holds a country's offices.</summary>
public sealed class Request13101 : Message
{
    public uint nation;      // 0 all countries
}

public sealed class Response13101 : Message
{
    public Nation[] nationList;

    public sealed class Nation
    {
        public uint nationType;
        public OfficeRecord[] officeList;
    }
}

public sealed class OfficeRecord
{
    public uint roleID;
    public string name;
    public uint lv, vipLv, power, nation, officeType;
    public string office;      // the seat
    public string icon;
    public uint isRealMan;      // 0 for a robot
}

/// <summary>Contests for offices that the player had part in.</summary>
public sealed class Push13102 : Message
{
    public uint redPoint;
    public Log[] logList;
    public uint nation, officeType;

    public sealed class Log
    {
        public uint rivalID, battleType, officeChange, isWin;
        public string rivalName;
        public uint rivalPower, rivalLv, rivalVipLv;
        public string rivalIcon;
        public uint rivalOffice, battleTime, nation, isChanged;
    }
}

/// <summary>Opponents for an office.</summary>
public sealed class Request13103 : Message
{
    public uint nation, officeType;
    public uint state;      // 2 on opening the screen
}

public sealed class Response13103 : Message { public OfficeRecord[] officeList; }

/// <summary>Resigns from the player's office.</summary>
public sealed class Request13105 : Message;
public sealed class Response13105 : Message;

/// <summary>Buys more contests for offices.</summary>
public sealed class Request13107 : Message;
public sealed class Response13107 : Message;

/// <summary>Claims the salary of the player's office.</summary>
public sealed class Request13109 : Message;
public sealed class Response13109 : Message;
