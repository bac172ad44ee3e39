using System.Globalization;

namespace Bannerhall.Game;

/// <summary>The map of the alliance war: a city for every alliance.</summary>
[Screen(PanelID.AllianceZhengbaFace, "AllianceZhengba")]
public sealed partial class AllianceZhengbaFaceMdt : MediatorBase<AllianceZhengbaUIPanel>, IZUpdate
{
    const int RefreshRow = 3, Board = 1005, Shop = 12, DotDepth = 80;

    readonly List<ZhengBaCityItem> cityList = [];
    readonly float TIME = CfgMgr.Instance.GetCitybattleConfigCfg(RefreshRow)?.int_value ?? 10;
    float timer;

    public override int needPanelNum => 2;

    static ZhengbaManager War => ZhengbaManager.instance;

    public override void OnInit()
    {
        view.close_go.OnTap(Screens.CloseAllianceZhengba);
        view.baohu_go.OnTap(Screens.OpenAllianceZhengbaBaohu);
        view.renwu_go.OnTap(static () =>
        {
            MsgAllianceZhengba.Instance.ReqTaskList();
            Screens.OpenAllianceZhengbaTask();
        });
        ZORUR.NotifyMgr.CreatNotifyTemplateMC(view.renwu_go, DotDepth, NotifyType.NT_SHILI_ZHENGBA, 96, 30, 0);
        view.rank_go.OnTap(static () => Screens.OpenTopInfoFace(Board));
        view.zhanbao_go.OnTap(MsgAllianceZhengba.Instance.ReqLog);
        view.rule_go.OnTap(static () => Screens.OpenHelpFace(Text(Texts.AllianceWar), Text(Texts.AllianceWarRules)));
        view.duihuan_go.OnTap(static () => Screens.OpenShopFace(Shop));
        foreach (var place in view.cities_go.Transform.Children)
        {
            cityList.Add(Row<ZhengBaCityItem>(place.Object));
            place.Object.Active = false;
        }
    }

    public override void OnOpen()
    {
        timer = TIME;
        UpdateWhileOpen(this);
        While(open: MsgAllianceZhengba.MapTold, Refresh);
        While(open: MsgAllianceZhengba.SuppliesTold, RefreshIncome);
        While(open: MsgRequestManage.Renewed, MsgAllianceZhengba.Instance.AskQuietlyForTasks);
        MsgAllianceZhengba.Instance.AskQuietlyForTasks();
        Refresh();
    }

    public override void OnDestroy()
    {
        foreach (var city in cityList) city.OnDestroy();
        cityList.Clear();
    }

    public void ZUpdate()
    {
        timer -= RunningGame.Current.Clock.Delta;
        if (timer > 0) return;
        MsgAllianceZhengba.Instance.ReqAllianceZhengbaAllInfo();
        timer = TIME;
    }

    void Refresh()
    {
        Fill(cityList, War.GetCityList(), static (row, city) => row.SetData(city));
        RefreshIncome();
    }

    void RefreshIncome()
    {
        view.wuzi_count_txt.Text = War.My_Resources.ToString(CultureInfo.InvariantCulture);
        (view.city_count_txt.Text, view.zhanling_count_txt.Text) = (War.GeCityOutput(), War.GetZhanlingOutput());
    }
}

/// <summary>A city on the map.</summary>
[Template("UI/UnionWar/AllianceZhengbaFace", "cities_go/city1")]
public sealed partial class ZhengBaCityItem : ItemBase
{
    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        city_sp.OnTap(() =>
        {
            ZhengbaManager.instance.Cur_allianceIndex = city_sp.Object.Name;
            Screens.OpenAllianceZhengbaCity();
        });
    }

    public void SetData(CityData city)
    {
        (city_sp.Object.Name, city_sp.SpriteName) = (city.Index, city.Icon);
        zhanliang_sp.Object.Active = city.IsZhanling;
        (city_belong_txt.Text, city_lv_txt.Text) = (city.BelongAllianName, city.Lv);
        effect_go.Active = city.Is_gongzhan;
    }
}

[Template("UI/UnionWar/AllianceZhengbaFace")]
public partial class AllianceZhengbaUIPanel : PanelBase;
