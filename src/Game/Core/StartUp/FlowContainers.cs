namespace Bannerhall.Game;

public interface IContainer
{
    int NumChildren { get; }
    void AddFlow(IFlowBase flow);
    void RemoveFlow(IFlowBase flow);
    List<IFlowBase> GetChilds();
}

/// <summary>A step made of steps. The outermost one is registered with the frame dispatcher.</summary>
public abstract class FlowContainerBase : FlowBase, IContainer, IZUpdate
{
    protected readonly List<IFlowBase> childs = [];

    public virtual int NumChildren => childs.Count;
    public virtual void AddFlow(IFlowBase flow) => childs.Add(flow);
    public virtual void RemoveFlow(IFlowBase flow) => childs.Remove(flow);

    /// <summary>The steps at the ends of the tree, in its order; no containers.</summary>
    public virtual List<IFlowBase> GetChilds() =>
        [.. childs.SelectMany(static c => c is IContainer container ? container.GetChilds() : [c])];

    public virtual void ZUpdate() => FlowUpdate(Now);

    public override void FlowUpdate(float duringTime)
    {
        if (isComplete) OnComplete();
    }

    public override void OnComplete()
    {
        base.OnComplete();
        AllUpdate.RemoveUpdate(this);
    }
}

/// <summary>Runs its steps one after the other.</summary>
public class FlowContainerLine : FlowContainerBase
{
    int currIndex;

    public override void Activate()
    {
        base.Activate();
        currIndex = 0;
        if (childs.Count == 0) isComplete = true;
        else childs[0].Activate();
    }

    public override void FlowUpdate(float duringTime)
    {
        if (!isComplete) Advance(duringTime);
        if (isComplete) OnComplete();
    }

    void Advance(float duringTime)
    {
        var child = childs[currIndex];
        if (!child.isComplete)
        {
            (child as IFlowUpdate)?.FlowUpdate(duringTime);
            return;
        }
        child.OnComplete();
        if (++currIndex == childs.Count) isComplete = true;
        else childs[currIndex].Activate();
    }
}

/// <summary>Runs its steps side by side and is complete one frame after the last of them.</summary>
public class FlowContainerAnd : FlowContainerBase
{
    public override void Activate()
    {
        foreach (var child in childs) child.Activate();
        base.Activate();
    }

    public override void FlowUpdate(float duringTime)
    {
        if (isComplete) return;
        var areComplete = true;
        foreach (var child in childs)
        {
            if (!child.isComplete)
            {
                areComplete = false;
                (child as IFlowUpdate)?.FlowUpdate(duringTime);
            }
            if (child.isComplete) child.OnComplete();
        }
        isComplete = areComplete;
        if (isComplete) OnComplete();
    }
}
