using System.Numerics;
using Bannerhall.Engine;
using Bannerhall.Game;

namespace Bannerhall.Preview;

/// <summary>The shared pieces of the interface as players see them, a page each, over a painted background.</summary>
static class Pages
{
    static SceneObject screen = null!;

    /// <summary>Starts the client as far as the sign-in.</summary>
    /// <param name="step">Takes the game a frame on.</param>
    public static void Start(Action step)
    {
        var game = RunningGame.Current;
        new SceneObject("start").Add<GameInitialize>();
        for (var i = 0; i < 3000 && (game.Scenes.CurrentName != "Login" || ZAD.SceneMgr.isloading); i++)
        {
            step();
            Thread.Sleep(1);
        }
        for (var i = 0; i < 90; i++)      // the sign-in opens with its scene, and would lie over the page
        {
            step();
            Thread.Sleep(3);
            foreach (var id in ZORUR.UIMgr.Opened.ToArray()) ZORUR.UIMgr.ForceDestroy(id);
        }
    }

    static void Backdrop()
    {
        screen = new SceneObject("page", ZAD.GlobalGOMgr.uiparent) { Layer = "UI" };
        screen.Add<Panel>().Depth = 10;
        var back = Put(0, 0).Add<Picture>();
        (back.Width, back.Height, back.MainTexture) = (1920, 1080, Sprites.Current.Find("bg/lake")!.Texture);
        back.Add<CoverScreen>();
    }

    public static void Show(string page, string what)
    {
        Backdrop();
        switch (page)
        {
            case "icons": Icons(); break;
            case "dialog": Dialog(Enum.TryParse<DialogType>(what, out var type) ? type : DialogType.Cancel_Sure); break;
            case "float": Float(Enum.Parse<FLOAT_TEXT_ID>("Float_" + what)); break;
            case "model": Model(int.Parse(what)); break;
            case "help":
                ZORUR.FaceCenter.OpenHelpFace("联盟红包", string.Concat(Enumerable.Range(1, 24)
                    .Select(static i => $"{i}. 每天可以抢红包二十次，发出的红包一天后收回，手慢无。还可以把没抢完的红包再发一次，让更多的人看见。\n")));
                break;
            case "helpplus":
                ZORUR.FaceCenter.OpenHelpPlus([.. CfgMgr.Instance.GetHelpPlusCfgDic().Keys.Select(static id => id.ToString())]);
                break;
            case "rewards":
                uint[] won = [4000002, 3061011, 2021001, 4000001, 1130005, 3290101, 5010001];
                foreach (var item in won) ZORUR.GameDataMgr.propData.GetRewardsList().Add(new PropUnit { id = item, num = item % 977 * 10 });
                ZORUR.FaceCenter.OpenRewardsFace();
                break;
            case "city":
                screen.Destroy();
                City.Show(what);
                break;
            case "bonus":
                AssetMgr.LoadAssetAsync("UI/CombatUI/CombatShare/ReinAddAttInfoItem.prefab",
                    static _ => AssetMgr.LoadAssetAsync("UI/CombatUI/CombatShare/ReinAddAttTipsItem.prefab", static _ =>
                {
                    ZORUR.CombatInfoMgr.AddShowAddAtt(["援军加成", "攻击+240", "生命+1800"], 1);
                    ZORUR.CombatInfoMgr.AddShowAddAtt(["队长加成", "暴击+5.0%"], 1);
                }));
                break;
            case "hurt": Fights.ShowDamage(); break;
            case "title": Title(Enum.TryParse<PanelID>(what, out var id) ? id : PanelID.MainFace); break;
            default: throw new ArgumentException($"There is no page \"{page}\".");
        }
    }

    static SceneObject Put(float x, float y)
    {
        var place = new SceneObject("place", screen) { Layer = "UI" };
        place.Transform.LocalPosition = new Vector3(x, y, 0);
        return place;
    }

    static Widget Place(int column, int row, int side = 120)
    {
        var widget = Put(-820 + column * 170, 400 - row * 190).Add<Widget>();
        (widget.Width, widget.Height, widget.Depth) = (side, side, 10);
        return widget;
    }

    static void Icons()
    {
        uint[] items = [3061011, 3071011, 2021001, 3191001, 3290101, 3170001, 5010001, 4000001, 4000002, 1130005];
        for (var i = 0; i < items.Length; i++)
        {
            var slot = new InstanceIconItem(Place(i, 0), IconType.Icon_goods);
            var id = items[i];
            slot.SetIconType(id, _ =>
            {
                slot.GoodsIcon!.SetGoodNum(id % 977);
                slot.GoodsIcon.SetName(true);
            });
        }
        for (var i = 0; i < 4; i++)
        {
            var slot = new InstanceIconItem(Place(i, 1), IconType.Icon_equip);
            var count = i;
            slot.SetIconType((uint)(3061011 + i), _ =>
            {
                slot.EquipIcon!.SetLevelState(true, 20 + count * 25);
                slot.EquipIcon.SetRefineLevelState(true, count * 3);
                slot.EquipIcon.SetTaozhuangEffect(true);
                slot.EquipIcon.equipItem = "piece";
                slot.EquipIcon.SetEquipStars(true, 3 + count * 5);
            });
        }
        for (var i = 0; i < 6; i++)
        {
            var slot = new InstanceIconItem(Place(4 + i, 1, i == 5 ? 90 : 120), IconType.Icon_hero);
            var count = i;
            slot.SetIconType(() =>
            {
                slot.HeroIcon!.InitializeLocal((uint)(1001 + count));
                slot.HeroIcon.SetQuatily(1 + count * 4);
                slot.HeroIcon.SetActiveLevel((10 + count * 17).ToString());
                slot.HeroIcon.SetActiveStars(2 + count * 2);
                slot.HeroIcon.SetJinhuaLv(3 + count * 4);
                if (count == 4) slot.HeroIcon.SetHui(true);
            });
        }
        for (var i = 0; i < 4; i++)
        {
            var slot = new InstanceIconItem(Place(i, 2), IconType.Icon_npc);
            var count = i;
            slot.SetIconType((uint)(5001 + count), _ =>
            {
                slot.NpcIcon!.SetActiveLevel("Lv" + (5 + count));
                slot.NpcIcon.SetGrade(count + 2);
            });
        }
        for (var i = 0; i < 3; i++)
        {
            var slot = new InstanceIconItem(Place(4 + i, 2), IconType.Icon_skill);
            var count = i;
            slot.SetIconType((uint)(111 + count), _ => slot.SkillIcon!.SetShowSkillLv(count * 4));
        }
        var player = new InstanceIconItem(Place(7, 2), IconType.Icon_player);
        player.SetIconType(0u, _ => player.PlayerIcon!.ShowPlayerOffice(1, 3));
        var pet = new InstanceIconItem(Place(8, 2), IconType.Icon_pet);
        pet.SetIconType(5010001u, _ =>
        {
            pet.PetIcon!.SetActiveLevel("60");
            pet.PetIcon.SetActiveStars(5);
        });
        new InstanceIconItem(Place(9, 2), IconType.Icon_defSoul).SetIconType(7001001);
        var marks = new (string, Action<UI_Icon_goods>)[]
        {
            ("grey", static icon => icon.SetGradColor()), ("double", static icon => icon.SetDoubleActive(true, false)),
            ("times", static icon => icon.SetDoubleActive(true, true)), ("1", static icon => icon.SetChouKa(1)), ("2", static icon => icon.SetChouKa(2)),
            ("3", static icon => icon.SetChouKa(3)), ("4", static icon => icon.SetChouKa(4)), ("5", static icon => icon.SetChouKa(5)),
            ("ally", static icon => icon.SetAllianceMonsterActive(true)), ("shine", static icon => icon.SetLiuGuangInAll(true)),
        };
        for (var i = 0; i < marks.Length; i++)
        {
            var slot = new InstanceIconItem(Place(i, 3), IconType.Icon_goods);
            var mark = marks[i].Item2;
            slot.SetIconType((uint)(3061012 + i % 4), _ => mark(slot.GoodsIcon!));
            ZORUR.NotifyMgr.CreatNotify(slot.Widget!.Object, 50, 50, 0, 60, null);
        }
    }

    static void Dialog(DialogType type) =>
        ZORUR.FaceCenter.OpenDialogFace("是否花费[FFC600]100元宝[-]购买体力？\n今日还可购买3次", type, [null, null, null],
            type == DialogType.None ? ["查看", "忽略", "稍后"] : ["购买体力", "购买", "100"], isCloseBtn: true, type: type == DialogType.Yes_No ? 1 : 0);

    static void Float(FLOAT_TEXT_ID kind)
    {
        object?[] args = kind switch
        {
            FLOAT_TEXT_ID.Float_equip_streng => [0, 1, 3, "攻击 +120", null],
            FLOAT_TEXT_ID.Float_equip_refine => [1, 5u, "攻击 +120\n生命 +800", "精炼大师 2级", "攻击 +60", 2, "攻击 +240,生命 +900", "攻击 +120,生命 +500", "120,400", 2092],
            FLOAT_TEXT_ID.Float_equip_streng_master => [3, "攻击 +240,生命 +1600,防御 +120,速度 +4", "攻击 +120,生命 +800,防御 +60,速度 +2", "120,800,60,2", "强化大师提升", 2091],
            FLOAT_TEXT_ID.Float_equip_fast_streng => ["3", "攻击 +240,生命 +1200,防御 +120,速度 +4", "武器 +3,头盔 +2,铠甲 +2,战靴 +1", "暴击3次", "消耗铜钱 28000"],
            FLOAT_TEXT_ID.Float_Team_Put => ["攻击 +720\n生命 +4200\n防御 +360\n", "强化大师 3级", "", "精炼大师 2级", "", "青光套装", "攻击 +240,生命 +1200,防御 +60", "马识归途", "攻击提高15%",
            "", ""],
            FLOAT_TEXT_ID.Float_Fighting_tips => [1284560, 1291280],
            FLOAT_TEXT_ID.Float_exchange_copper => [1, 0, 28000, 1],
            FLOAT_TEXT_ID.Float_teamSkill_lei => [4],
            FLOAT_TEXT_ID.Float_rewards => [4000002u, 1200u],
            FLOAT_TEXT_ID.Float_pet_upTrain => ["攻击 +12", "防御 +8", "生命 +120", "速度 +2"],
            _ => ["体力不足，无法挑战"],
        };
        ZAD.FloatTextMgr.FloatText(kind, 0, args);
    }

    static void Title(PanelID id)
    {
        var player = ZORUR.GameDataMgr.playerData;
        (player.ID, player.Name, player.Icon, player.Level, player.VipLevel, player.Power) = (7, "云岚", "head/weichangxi", 36, 8, 1284560);
        (player.Exp, player.Gold, player.Copper, player.Salary, player.Tili, player.Jingli) = (player.UpExp / 3 * 2, 28650, 19320000, 3500, 118, 45);
        (player.Country, player.Office) = (COUNTRY.WEI, OFFICE_NAME.TAIWEI);
        ZORUR.FaceCenter.OpenTileFace();
        BehaviourUtil.DelayCall(1.5f, () => Listener.Of(ZORUR.FaceCenter.tileFaceMdt!.view.PlayerStrength_go.Object).OnPress(true));
        BehaviourUtil.DelayCall(0.5f, () => ZORUR.FaceCenter.tileFaceMdt!.SetShow(PanelData.GetPanelVO(id)));
    }

    static void Model(int id)
    {
        var sprite = Put(0, 0).Add<UIFBXDisplaySprite>();
        (sprite.Width, sprite.Height, sprite.Depth) = (1920, 1080, 5);
        sprite.Bind(UIModelDisplayType.MDT_Heros);
        var touch = sprite.FitCollider();
        touch.Enabled = true;
        var stage = UIModelDisplayMgr.Instance;
        stage.AttachObject(UIModelDisplayType.MDT_Heros, id, () =>
        {
            stage.ChangeGaoliangShader(UIModelDisplayType.MDT_Heros, id, true);
            stage.SetTransform(0, -1.1f, 0, 0, 180, 0, UIModelDisplayType.MDT_Heros, id, 1.15f);
            stage.PlayAniamtion(UIModelDisplayType.MDT_Heros, id, AniType.showidle);
            stage.RelationSpin(sprite.Object.GetOrAdd<DragToSpin>(), UIModelDisplayType.MDT_Heros, id);
        }, true);
    }
}
