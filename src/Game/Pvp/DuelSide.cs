namespace Bannerhall.Game;

/// <summary>One party of a battle between two line-ups: the portraits of its fighters, who waits beside them, and its reserves.</summary>
/// <param name="isCasting">A tap on a portrait casts.</param>
public sealed class DuelSide(SceneObject portraits, SceneObject waiting, Grid reserves, SceneObject reserveCard, bool isRight, bool isCasting)
{
    const string Folder = "UI/CombatUI/";
    const int Fighters = PlacedHeroRecord.Fighters, PortraitStep = 192, WaitingStep = 50, Away = 500;
    const float UntilBack = 1;

    readonly Dictionary<int, SuperItem> superItems = [];
    readonly List<HelpItem> helpItems = [];
    readonly List<CombatSubHeroItem> subItems = [];
    List<int> ids = [];
    bool showsWaiting;
    int depth;

    /// <param name="lineup">Ids in their order; 0 for an empty place.</param>
    /// <param name="showsWaiting">Those behind the fourth stand beside the portraits.</param>
    public void Fill(IReadOnlyList<CombatEntity> units, IReadOnlyList<CSHeroUnit> subs, List<int> lineup, bool showsWaiting, int depth)
    {
        Clear();
        (ids, this.showsWaiting, this.depth) = ([.. lineup], showsWaiting, depth);
        UnitTemplates.Load(Folder + "SuperItem", template =>
        {
            if (template == null || portraits.Alive() is null) return;
            for (var i = 0; i < units.Count && i < Fighters; i++)
            {
                var card = ItemBase.AddRow<SuperItem>(template, portraits);
                card.RefreshDepth(depth);
                card.mTransform!.LocalPosition = new Vector3(0, -PortraitStep * i, 0);
                card.SetData(units[i], isCasting);
                if (!superItems.TryAdd(units[i].id, card)) card.OnDestroy();
            }
        });
        foreach (var sub in subs.Take(Fighters))
        {
            var o = reserveCard.Instantiate(reserves.Object);
            o.Active = true;
            var card = new CombatSubHeroItem();
            card.OnAwake(o);
            card.Refresh(sub, depth);
            subItems.Add(card);
        }
        reserves.Reposition();
        ShowWaiting(Fighters);
    }

    /// <summary>Somebody has fallen; a reserve may take his portrait.</summary>
    /// <param name="next">The place of the next who waits.</param>
    public void Fallen(int id, CombatEntity? replacement, int next)
    {
        var isRelieved = subItems.Count > 0;
        if (isRelieved)
        {
            subItems[0].MoveDownAni();
            subItems.RemoveAt(0);
        }
        if (superItems.Remove(id, out var card))
        {
            superItems[replacement?.id ?? id] = card;
            if (replacement == null) card.HideMask(false);
            else if (isRelieved) Relieve(card, replacement);
            else card.SetData(replacement, isCasting);
        }
        ids.Remove(id);
        ShowWaiting(next);
    }

    /// <summary>The portrait leaves and comes back as the next fighter's.</summary>
    void Relieve(SuperItem card, CombatEntity replacement)
    {
        var now = card.mTransform!.LocalPosition;
        var (place, away) = (now with { X = 0 }, now with { X = isRight ? Away : -Away });
        card.MoveLeftAni(now, away);
        BehaviourUtil.DelayCall(UntilBack, () =>
        {
            // A reserve may fall before the portrait is his, and the next one take it over.
            if (card.mTransform.Alive() is null || superItems.GetValueOrDefault(replacement.id) != card) return;
            card.SetData(replacement, isCasting);
            if (replacement.isDeath) card.HideMask(false);
            card.MoveRightAni(away, place);
        });
    }

    void ShowWaiting(int from)
    {
        ItemBase.ClearItemBase(helpItems);
        if (!showsWaiting) return;
        UnitTemplates.Load(Folder + "HelpItem", template =>
        {
            if (template == null || waiting.Alive() is null) return;
            for (var i = Math.Max(0, from); i < ids.Count; i++)
            {
                if (ids[i] <= 0) continue;
                var place = i - from;
                var item = ItemBase.AddRow<HelpItem>(template, waiting);
                item.SetData(ids[i], depth + ids.Count - i, 0.8f - 0.1f * place, new Vector3((isRight ? -WaitingStep : WaitingStep) * place, 0, 0));
                helpItems.Add(item);
            }
        });
    }

    public void Clear()
    {
        foreach (var card in superItems.Values) card.OnDestroy();
        superItems.Clear();
        ItemBase.ClearItemBase(helpItems);
        foreach (var card in subItems) card.mTransform.Alive()?.Object.Destroy();
        subItems.Clear();
    }
}
