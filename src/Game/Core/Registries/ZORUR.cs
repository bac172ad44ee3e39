using System.Diagnostics.CodeAnalysis;

namespace Bannerhall.Game;

/// <summary>
/// The script-facing managers: one of each, all made at the first use of any. Not before the configuration tables
/// are loaded, as many constructors read them.
/// </summary>
/// <remarks>
/// A feature adds its manager in its own folder, beside the manager's class or in a file like <c>ZORUR.Net.cs</c>:
/// <code>
/// partial class ZORUR { GuideMgr guideMgr; public static GuideMgr GuideMgr => zad.guideMgr; }
/// </code>
/// It is made by itself, after those whose order is written below. What a logout does is in <c>ZORUR.Logout.cs</c>.
/// </remarks>
[SuppressMessage("Style", "IDE0044", Justification = "FixedOrder fills the fields.")]
public sealed partial class ZORUR
{
    static readonly FixedOrder creation = FixedOrder.OfAll(typeof(ZORUR), """
        gameDataMgr gameDataMgr.Init uiMgr faceCenter showAnimMgr loadingWhirlMgr levelMgr levelMgr.Init msgCodeMgr plotMgr
        dailyTurntableMgr miscMgr guideMgr notifyMgr wildernessAdventureMgr subAssetJSMgr combatInfoMgr timeNotifyMgr
        msgRequestMgr
        """);

    static readonly PerGame<ZORUR?> _zad = new();
    bool isInit;

    GameDataMgr gameDataMgr;
    TimeNotifyMgr timeNotifyMgr;

    public static GameDataMgr GameDataMgr => zad.gameDataMgr;
    public static TimeNotifyMgr TimeNotifyMgr => zad.timeNotifyMgr;

    public static ZORUR zad
    {
        get
        {
            if (_zad.Value is { } known) return known;
            var made = _zad.Value = new ZORUR();
            made.Init();      // after it is stored: managers reach each other through it while they are made
            return made;
        }
    }

    /// <summary>Makes sure that the registry exists.</summary>
    public static void Init(bool isScriptStart) => _ = zad;

    public void Init()
    {
        if (isInit) return;
        isInit = true;
        creation.Run(this);
    }
}
