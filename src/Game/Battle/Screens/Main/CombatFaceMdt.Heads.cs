namespace Bannerhall.Game;

// Single units that matter: the boss, who must be protected, who is attacked by all; and the way to go.
partial class CombatFaceMdt
{
    const string FocusEffect = "Effect/tx_suodingmubiao_1";
    const float ArrowStep = 0.3f;

    WorldBossHeadItem? worldBossHeadItem;
    ShowStartOrEndItem? showStartOrEndItem;
    UIBiaocheIcon? item;
    UIFriendNpcIcon? friendNpcItem;
    SceneObject? focusObj, rotePointTarge;

    public void OnAtkBoss(CombatEntity boss)
    {
        worldBossHeadItem?.OnDestroyWithObject();
        worldBossHeadItem = Add<WorldBossHeadItem>("WorldBossHeadItem", Root);
        Pin(worldBossHeadItem.mTransform!.Object, ScreenSide.Left, 415, 420);
        worldBossHeadItem.SetData(boss);
        view.Label_boci_txt.Object.Active = view.Sprite_npc_boshu_sp.Object.Active = false;
        if (_npcElement?.mTransform.Alive() is { } element) element.Object.Active = false;
    }

    public void LoadFriendHeadIcon(FriendNpc friend)
    {
        friendNpcItem = AddHead<UIFriendNpcIcon>(UIFriendNpcIcon.NAME, view.FriendNpc_go);
        friendNpcItem?.Init(friend);
    }

    void LookForCart()
    {
        if (item != null || NpcMgr.instance.GetBiaoche().Alive() is not { } cart) return;
        item = AddHead<UIBiaocheIcon>(UIBiaocheIcon.NAME, view.Biaoche_go);
        item?.Init(cart);
    }

    T? AddHead<T>(string template, SceneObject parent) where T : ItemBase, new()
    {
        if (UnitTemplates.FindAny(Folder + template) is not { } found) return null;
        var o = found.Instantiate(parent);
        o.GetOrAdd<Panel>().TakeDepth(view.depth + 1);
        var head = new T();
        head.OnAwake(o);
        return head;
    }

    /// <summary>Marks whom the player has pointed out.</summary>
    public void OnFocusAttack(Transform target)
    {
        if ((focusObj.Alive() ?? UnitTemplates.FindAny(FocusEffect)?.Instantiate()) is not { } mark) return;
        focusObj = mark;
        mark.ChangeParent(target.Object, resetMat: true);
        mark.Active = false;
        mark.Active = true;
        var lifetime = mark.GetBelow<ParticleSystem>(includeInactive: true)?.Settings.Lifetime.High ?? 1;
        delayIdList.Add(BehaviourUtil.DelayCall(lifetime, () =>
        {
            if (mark.Alive() is { } shown) shown.Active = false;
        }));
    }

    public void ShowEnd()
    {
        view.endmask_go.Active = true;
        if (showStartOrEndItem is { } known) known.SetData(false);
        else Load<ShowStartOrEndItem>("CombatStarShow/ShowStartOrEndItem", made => (showStartOrEndItem = made).SetData(false));
    }

    void AddRotePointGuide()
    {
        rotePointTarge = UnitTemplates.FindAny(Folder + "RotePointTip")?.Instantiate(Root);
        if (rotePointTarge != null) rotePointTarge.Active = false;
        listeners.Add(Guide3dFightFaceMdt.RallyShown, SetRotePointGuideActive);
    }

    /// <summary>An arrow on the ground, from one thing towards another.</summary>
    public void SetRotePointGuideActive(bool isShown, SceneObject? from, SceneObject? to)
    {
        if (rotePointTarge.Alive() is not { } arrow) return;
        arrow.Active = false;
        if (!isShown || from == null || to == null) return;
        var start = UI3DWidgetMgr.WorldToNgui(from.Transform.Position);
        var way = UI3DWidgetMgr.WorldToNgui(to.Transform.Position) - start;
        way = Vector3.Normalize(way with { Z = 0 });
        arrow.Transform.Position = start + way * ArrowStep;
        arrow.Transform.Euler = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y)));
        arrow.Active = true;
        EDebug.Log($"当前指引点>>>>起点对象名称:[{from.Name}],结束点对象名称[{to.Name}]");
    }
}
