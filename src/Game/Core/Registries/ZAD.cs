using System.Diagnostics.CodeAnalysis;

namespace Bannerhall.Game;

/// <summary>
/// The engine-side managers: one of each, all made at the first use of any.
/// </summary>
/// <remarks>
/// A feature adds its manager in its own folder, beside the manager's class or in a file like <c>ZAD.Battle.cs</c>:
/// <code>
/// partial class ZAD { EffectMgr effectMgr; public static EffectMgr EffectMgr => zad.effectMgr; }
/// </code>
/// It is made by itself, after those whose order is written below.
/// </remarks>
[SuppressMessage("Style", "IDE0044", Justification = "FixedOrder fills the fields.")]
public sealed partial class ZAD : Component
{
    // The configuration cache is first: the constructors of others read tables.
    static readonly FixedOrder creation = FixedOrder.OfAll(typeof(ZAD), """
        csDatacfgMgr=Instance csGameDataMgr globalGOMgr sceneMgr timeMgr timeUpdateMgr effectMgr soundMgr teamSkillMgr
        uiEffectMgr floatTextMgr storyMgr ziShiYingMgr subAssetMgr gameQutilyCtr pluginsSdkMgr=Instance cameraShotMgr
        productsCfgMgr brelmPayMgr
        """);

    static readonly PerGame<ZAD?> _zad = new();
    bool isInit;

    public static bool isNull => _zad.Value == null;

    public static ZAD zad
    {
        get
        {
            if (_zad.Value.Alive() is { } known) return known;
            var made = _zad.Value = GlobalObject.AddComponent<ZAD>();
            made.Init();      // after it is stored: managers reach each other through it while they are made
            return made;
        }
    }

    public void Init()
    {
        if (isInit) return;
        Enabled = false;
        isInit = true;
        creation.Run(this);
    }
}
