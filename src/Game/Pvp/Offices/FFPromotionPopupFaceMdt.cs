namespace Bannerhall.Game;

/// <summary>Congratulates on a higher office. A tap beside it closes it.</summary>
[Screen(PanelID.FFPromotionPopupFace, "PromotionPopupFace", Field = "promotionPopupMdt")]
public sealed partial class FFPromotionPopupFaceMdt : MediatorBase<FFPromotionPopupUIPanel>
{
    public override void OnInit() { }

    public override void OnOpen()
    {
        var (country, office) = (Player.Country, Player.Office);
        view.Sprite_flag_sp.SpriteName = FightForData.GetCountrySpriteName(country);
        view.Sprite_office_sp.Text = view.Sprite_office_down_sp.Text = FightForData.GetOfficeName(country, office);
        view.Label_count_txt.Text = FightForData.GetCountryName(country, 1);
    }
}

[Template("UI/Contests/FFPromotionPopupFace")]
public sealed partial class FFPromotionPopupUIPanel : PanelBase;
