using System.Globalization;

namespace Bannerhall.Game;

/// <summary>A martial soul has risen.</summary>
[Screen(PanelID.HeroWuhunFace, "HeroWuhunFace", Field = "heroWuhunFaceMdt")]
public sealed partial class HeroWuhunshengjiWindow : GrowthWindow<HeroWuhunShengjiWindowPanel>
{
    const int AttributeNames = 893, RisingSound = 241;

    public override void OnInit() => view.SpriteBG_sp.OnTap(Screens.CloseHeroWuhunFace);

    public override void OnOpen()
    {
        ZAD.SoundMgr.PlaySound(RisingSound);
        base.OnOpen();
    }

    protected override void UpdatePanel()
    {
        var (before, after) = (Bonuses((int)hero.soulLevel - 1), Bonuses((int)hero.soulLevel));
        ShowValues(Text(AttributeNames).Split('\n'), [.. before.Select(Share)], [.. after.Select(Share)],
            [.. after.Zip(before, static (now, was) => "+" + Share(now - was))]);
    }

    static int[] Bonuses(int level) =>
        CfgMgr.Instance.GetWuhunCfg(level) is { } row ? [row.attack_add, row.hp_add, row.phydef_add, row.magdef_add] : [0, 0, 0, 0];
    static string Share(int hundredths) => (hundredths / 100.0).ToString(CultureInfo.InvariantCulture) + "%";
}

[Template("UI/Heroes/HeroWuhunFace")]
public partial class HeroWuhunShengjiWindowPanel : GrowthPanel;
