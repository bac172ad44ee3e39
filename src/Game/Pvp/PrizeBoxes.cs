using System.Globalization;
using static Bannerhall.Game.UIModelDisplayType;

namespace Bannerhall.Game;

/// <summary>Three chests after a victory. One can be opened: it shows what the player gets, the others what he missed.</summary>
[Template("UI/Arena/ArenaResultFace", "Boxs_go")]
public sealed partial class PrizeBoxes : ItemBase
{
    const int Ready = 249, Opened = 250;
    const string Chest = "jinbaoxiang", Waiting = "q_ui/baoxiang_guang", Bursting = "q_ui/baoxiang_kai";
    const float Size = 0.64f, OthersOpenAfter = 0.6f, PrizeAfter = 1;

    [At] EffectPlace box1, box2, box3;
    SceneObject[] places = [];
    EffectPlace[] lights = [];
    Statue[] chests = [];
    InstanceIconItem[] icons = [];
    Sprite[] names = [];      // what their names stand on
    ItemRecord? won;      // until it has been told

    public override void OnAwake(SceneObject viewGO)
    {
        base.OnAwake(viewGO);
        places = [Icon1_go, Icon2_go, Icon3_go];
        lights = [box1, box2, box3];
        names = [name1_sp, name2_sp, name3_sp];
        icons = [.. new[] { Icon1_inicon, Icon2_inicon, Icon3_inicon }.Select(static place => new InstanceIconItem(place, IconType.Icon_goods))];
        chests = [.. new[] { chest1_go, chest2_go, chest3_go }.Select(place => new Statue(chests_fbx, place) { Tilt = 20 })];
    }

    /// <summary>Sets up the closed chests, for as long as the screen is open.</summary>
    public void Show()
    {
        chests_fbx.Bind(MDT_Heros);
        for (var i = 0; i < chests.Length; i++)
        {
            chests[i].Stand(Size, (1 - i) * 14);
            chests[i].Light(isLit: true, isStone: false);
            chests[i].Show(Chest);
            chests[i].Play("idle");
            icons[i].Clear();
            names[i].Object.Active = false;
        }
    }

    public void Hide()
    {
        foreach (var chest in chests) chest.Hide();
        foreach (var light in lights) light.Show("");
        chests_fbx.UnBind();
        Tell();      // who leaves while the lid opens, or opens none, has won all the same
    }

    /// <summary>What lies in them. The first is the player's, whichever he opens.</summary>
    public void Fill(ItemRecord[]? items) => won = items?.FirstOrDefault();

    /// <param name="choose">Told which chest was tapped, as often as one is.</param>
    public void Offer(Action<int> choose)
    {
        ZAD.SoundMgr.PlaySound(Ready);
        for (var i = 0; i < places.Length; i++)
        {
            var chosen = i;
            lights[i].Show(Waiting);
            places[i].OnTap(() => choose(chosen));
        }
    }

    /// <returns>False when the server has not sent three things.</returns>
    public bool Open(int chosen, ItemRecord[]? items)
    {
        if (items is not { Length: 3 })
        {
            EDebug.LogError("物品个数不对！" + string.Join(' ', (items ?? []).Select(static item => item.itemID.ToString(CultureInfo.InvariantCulture))));
            return false;
        }
        ZAD.SoundMgr.PlaySound(Opened);
        foreach (var place in places) Listener.Of(place).Click.Clear();
        ItemRecord[] shown = [.. items];
        (shown[0], shown[chosen]) = (shown[chosen], shown[0]);
        for (var i = 0; i < chests.Length; i++) lights[i].Show(i == chosen ? Bursting : "");
        OpenLid(chosen, shown[chosen]);
        BehaviourUtil.DelayCall(OthersOpenAfter, () =>
        {
            for (var i = 0; i < chests.Length; i++)
            {
                if (i == chosen || mTransform.Alive() == null) continue;
                chests[i].Light(isLit: false, isStone: false);
                OpenLid(i, shown[i]);
            }
        });
        BehaviourUtil.DelayCall(PrizeAfter, Tell);
        return true;
    }

    void Tell()
    {
        if (won is not { } prize) return;
        won = null;
        Prizes.Show([prize]);
    }

    void OpenLid(int i, ItemRecord item)
    {
        var slot = icons[i];
        chests[i].Play("death");
        names[i].Object.Active = true;
        slot.SetIconType(item.itemID, _ =>
        {
            slot.GoodsIcon!.SetGoodNum(item.itemNum);
            slot.GoodsIcon.SetName(isShow: true);
        });
    }

    public override void OnDestroy()
    {
        foreach (var icon in icons) icon.Clear();
        foreach (var chest in chests) chest.Remove();
        base.OnDestroy();
    }
}
