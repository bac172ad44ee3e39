namespace Bannerhall.Game;

/// <summary>Names for roles: drawn from the words of a table, and checked before they are sent.</summary>
static class RoleNames
{
    const int Surname = 1, GivenName = 2;
    const int TooLong = 40315, TooShort = 40316;

    /// <summary>Surname and given name, put together by chance.</summary>
    public static string Draw() => Word(Surname) + Word(GivenName);

    /// <summary>Asks the server for the name in a field; one of the wrong length is told to the player instead.</summary>
    public static void Ask(TextInput field)
    {
        var name = field.Value;
        if (JSUtil.isGreaterThan(name, NameRules.Longest)) Refuse(TooLong);
        else if (JSUtil.isLessThan(name, NameRules.Shortest)) Refuse(TooShort);
        else
        {
            EDebug.Log(name);
            MsgGuide.Instance.ReqCreatRole(name);
        }

        void Refuse(int why)
        {
            Say(why);
            WriteOn(field);
        }
    }

    /// <summary>Gives the keyboard back, which the button has taken from the field.</summary>
    public static void WriteOn(TextInput field) => UiCamera.Current.Alive()?.Focus(field);

    static string Word(int type)
    {
        string[] words = [.. CfgMgr.Instance.GetRoleNameCfgDic().Values.Where(row => row.type == type).Select(static row => row.word)];
        return words.Length == 0 ? "" : words[RunningGame.Current.Random.Range(0, words.Length)];
    }
}

/// <summary>A die beside a name: a tap rolls it and draws another name.</summary>
static class NameDie
{
    const float Rolling = 0.2f;

    public static void Bind(Sprite die, Action drawn)
    {
        var frames = die.Object.GetOrAdd<SpriteAnimation>();
        frames.NamePrefix = "icon/die";
        frames.Pause();
        die.OnEachTap(() =>
        {
            drawn();
            frames.Play();
            BehaviourUtil.DelayCall(Rolling, () => frames.Alive()?.Pause());
        });
    }
}
