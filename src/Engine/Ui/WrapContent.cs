using System.Numerics;

namespace Bannerhall.Engine;

/// <summary>Why a row is filled.</summary>
public enum MoveState
{
    /// <summary>It came into view while the player scrolled.</summary>
    InSideMove,
    /// <summary>Somebody asked for it.</summary>
    other,
}

/// <summary>Fills a row.</summary>
/// <param name="wrapIndex">The row's place among the rows.</param>
/// <param name="realIndex">The line of data it stands on: 0, -1, -2 ... from the top, or 0, 1, 2 ... from the left.</param>
public delegate void OnInitializeItem(SceneObject row, int wrapIndex, int realIndex);

/// <summary>Starts with the engine, and lets the class below offer the same step to everybody.</summary>
public abstract class SelfStarting : Component
{
    private protected SelfStarting() { }

    private protected abstract void Begin();
    protected sealed override void OnStart() => Begin();
}

/// <summary>
/// Shows a list of any length with a few rows: those that leave one end of the view are moved to the other end and
/// filled again. The rows are the children of its object, inside a panel with a scroll view.
/// </summary>
public class WrapContent : SelfStarting
{
    public int cellWidth = 100;
    public int cellHeight = 100;
    public MoveState curMoveState = MoveState.other;

    /// <summary>Step along the scrolling; known once the list has started.</summary>
    public int itemSize;

    /// <summary>Hides rows that are out of view.</summary>
    public bool cullContent = true;

    public int minIndex;
    public int maxIndex;

    /// <summary>Rows side by side.</summary>
    public float LieShu = 2;

    public OnInitializeItem? onInitializeItem;

    protected Transform mTrans = null!;
    protected Panel? mPanel;
    protected ScrollView? mScroll;
    protected bool mHorizontal;
    protected bool mFirstTime = true;
    protected List<Transform> mChildren = [];
    HashSet<Transform> emptyRows = [];
    bool isStart;

    public IReadOnlyList<Transform> Rows => mChildren;

    /// <summary>When rows last came to stand for others, in real time.</summary>
    internal double RowsMoved { get; private set; } = double.NegativeInfinity;

    /// <summary>Rows stand for others now: nobody means them with a tap that he makes in this moment.</summary>
    public void MoveRows()
    {
        Note();
        Object.Game.Post(Note);      // only the end of this frame shows them

        void Note() => RowsMoved = Object.Game.Clock.RealTime;
    }

    /// <summary>Starts the list now instead of with the next frame.</summary>
    public new virtual void OnStart()
    {
        if (isStart) return;
        itemSize = CacheScrollView() && mHorizontal ? cellWidth : cellHeight;
        SortBasedOnScrollMovement();
        if (mScroll.Alive() is not null) mPanel!.ClipMoved = OnMove;
        mFirstTime = false;
        isStart = true;
    }

    private protected sealed override void Begin() => OnStart();

    public virtual void OnMove(Panel panel) => Wrap(MoveState.InSideMove);

    public virtual void SortBasedOnScrollMovement()
    {
        if (!CacheScrollView()) return;
        mChildren.Clear();
        mChildren.AddRange(mTrans.Children.Where(static row => !IsGone(row)));
        ResetChildPositions();
    }

    public virtual void SortAlphabetically()
    {
        if (!CacheScrollView()) return;
        mChildren.Clear();
        mChildren.AddRange(mTrans.Children.Where(static row => !IsGone(row)));
        Grid.SortByName(mChildren);
        ResetChildPositions();
    }

    public virtual void ResetChildPositions() => LayOut(shift: 0);

    /// <param name="isData">Fill the rows again where they are, instead of putting them back in order.</param>
    public void ResetAllItem(bool isData)
    {
        if (!isData) LayOut(shift: 0);
        else RefreshChildData();
    }

    public void ResetAllItemAndResetPositions() => ResetChildPositions();

    /// <summary>Puts the rows back in order and shows the top of the list.</summary>
    public void ResetAllItemAndPanelOff()
    {
        ResetChildPositions();
        if (mPanel.Alive() is not { } panel) return;
        panel.Transform.LocalPosition = panel.Transform.LocalPosition with { Y = 0 };
        panel.ClipOffset = Vector2.Zero;
    }

    /// <summary>Lays the rows out so that the end of the data is in view.</summary>
    public void ResetAllItemDown()
    {
        if (mPanel.Alive() is not { } panel || mChildren.Count == 0) return;
        var view = mHorizontal ? panel.ViewSize.X : panel.ViewSize.Y;
        LayOut((int)(itemSize * (1 - minIndex) - view));
    }

    /// <summary>Fills the rows so that the first one shows the data after <paramref name="indx"/>.</summary>
    public Transform? zhiDing(int indx, int count)
    {
        var columns = Math.Max(1, (int)LieShu);
        for (var i = 0; i < mChildren.Count; i++)
        {
            var adjustment = indx + 1 + i >= count && i < count ? -count : 0;
            var line = (indx + 1 + adjustment + i) / columns;
            var place = i + (indx + 1) % columns;
            if (mHorizontal) onInitializeItem?.Invoke(mChildren[i].Object, line, place);
            else onInitializeItem?.Invoke(mChildren[i].Object, place, line);
        }
        return mChildren.Count > 0 ? mChildren[0] : null;
    }

    /// <summary>Scrolls a line to the top, or to the end when no full view lies below it.</summary>
    /// <param name="num">Lines in view.</param>
    public void TopByIndex(int index, int count, int num, Panel panel)
    {
        if (count <= num) return;
        if (index >= count - num)
        {
            ResetAllItemDown();
            panel.Get<ScrollView>()?.ResetToEnd();
            return;
        }
        panel.Transform.LocalPosition += new Vector3(0, index * cellHeight, 0);
        panel.ClipOffset -= new Vector2(0, index * cellHeight);
        // Each pass moves the rows by as many lines as there are.
        RefreshWrapContent(1 + (int)(index * LieShu / Math.Max(1, mChildren.Count)));
    }

    public void RefreshItem(Transform row, int index) => UpdateItem(row, index, MoveState.other);

    public void RefreshChildData()
    {
        var count = mChildren.Count;
        for (var i = 0; i < count && i < mChildren.Count; i++)
            if (!IsGone(mChildren[i])) UpdateItem(mChildren[i], i, MoveState.other);
    }

    public void RefreshWrapContent(int index)
    {
        for (var i = 0; i < index; i++) Wrap(MoveState.other);
    }

    /// <summary>Lays the rows out from a line of data on.</summary>
    public void WrapChildPosWithRealIndex(int realIndex, ScrollView scrollView)
    {
        if (!isStart) OnStart();
        scrollView.ResetPosition();
        ResetChildPositions();
        scrollView.ResetPosition();
        for (var i = 0; i < mChildren.Count; i++)
            mChildren[i].LocalPosition = mHorizontal ? new Vector3(itemSize * (realIndex + i), 0, 0) : new Vector3(0, -(realIndex + i) * itemSize, 0);
        Wrap(MoveState.other);
        RefreshChildData();
        scrollView.ResetPosition();
    }

    /// <summary>Moves each row that left the view by one span and fills it.</summary>
    public virtual void Wrap(MoveState state)
    {
        if (mPanel.Alive() is not { } panel || mScroll.Alive() is not { } scroll || mChildren.Count == 0) return;
        var reach = itemSize * mChildren.Count * (1 / LieShu) * 0.5f;
        var span = reach * 2;
        var corners = panel.WorldCorners.ToLocal(mTrans);
        var center = On(corners.Center);
        var (low, high) = (On(corners.LowerLeft) - itemSize, On(corners.UpperRight) + itemSize);
        var margin = -minIndex * LieShu < mChildren.Count ? itemSize : 0;
        var allWithinRange = true;

        for (var i = 0; i < mChildren.Count; i++)
        {
            var row = mChildren[i];
            if (IsGone(row)) continue;
            var at = row.LocalPosition;
            var distance = On(at) - center;
            var move = distance - margin < -reach ? span : distance + margin > reach ? -span : 0;
            if (move != 0)
            {
                distance += move;
                at = mHorizontal ? at with { X = at.X + move } : at with { Y = at.Y + move };
                var line = itemSize < 1 ? 0 : Round(On(at) / itemSize);
                if (mHorizontal) line = -line;
                if (minIndex <= line && line <= maxIndex)
                {
                    row.LocalPosition = at;
                    UpdateItem(row, i, state);
                }
                else allWithinRange = false;
            }
            else if (mFirstTime) UpdateItem(row, i, state);
            else allWithinRange = false;

            if (cullContent) Cull(row, distance, low, high, panel);
        }
        scroll.RestrictWithinPanel = !allWithinRange;
    }

    protected virtual void UpdateItem(Transform row, int index, MoveState state)
    {
        if (onInitializeItem is null) return;
        var line = itemSize < 1 ? 0 : Round(On(row.LocalPosition) / itemSize);
        curMoveState = state;
        if (cullContent) row.Object.Active = true;
        onInitializeItem(row.Object, index, line);
        if (!cullContent) return;
        // A row that its owner hid, for want of data, stays hidden when it comes into view.
        if (row.Object.Active) emptyRows.Remove(row);
        else emptyRows.Add(row);
    }

    /// <summary>What all lines would cover, from what the present rows do.</summary>
    internal Rect Whole(Rect shown)
    {
        int first = int.MaxValue, last = int.MinValue;
        foreach (var row in mChildren)
        {
            if (IsGone(row) || !row.Object.Active) continue;
            var line = itemSize < 1 ? 0 : Round(On(row.LocalPosition) / itemSize);
            (first, last) = (Math.Min(first, line), Math.Max(last, line));
        }
        if (first > last) return shown;
        var (lowest, highest) = mHorizontal ? (-maxIndex, -minIndex) : (minIndex, maxIndex);
        var (before, after) = (Math.Max(0, first - lowest) * itemSize, Math.Max(0, highest - last) * itemSize);
        return mHorizontal
            ? shown with { X = shown.X - before, Width = shown.Width + before + after }
            : shown with { Y = shown.Y - before, Height = shown.Height + before + after };
    }

    protected override void OnCloned(CloneMap map)
    {
        onInitializeItem = null;
        mChildren = [];
        emptyRows = [];
        (mPanel, mScroll, isStart, mFirstTime) = (null, null, false, true);
    }

    /// <summary>Halves go one way, so that rows half a line off never share a line of data.</summary>
    static int Round(float value) => (int)MathF.Floor(value + 0.5f);

    /// <summary>Destroyed, or about to be when the frame ends: its owner knows it no more.</summary>
    static bool IsGone(Transform row) => row.IsDestroyed || row.Object.IsGoing;

    float On(Vector3 point) => mHorizontal ? point.X : point.Y;

    bool CacheScrollView()
    {
        mTrans = Transform;
        mPanel = Object.GetAbove<Panel>();
        mScroll = mPanel?.Get<ScrollView>();
        if (mScroll is null || mScroll.Movement is not (ScrollMovement.Horizontal or ScrollMovement.Vertical)) return false;
        mHorizontal = mScroll.Movement == ScrollMovement.Horizontal;
        return true;
    }

    void LayOut(int shift)
    {
        for (var i = 0; i < mChildren.Count; i++)
        {
            var row = mChildren[i];
            if (IsGone(row)) continue;
            var across = i % LieShu;
            var along = (int)(i / LieShu);
            var z = row.LocalPosition.Z;
            row.LocalPosition = mHorizontal
                ? new Vector3(along * cellWidth + shift, cellHeight * across, z)
                : new Vector3(cellWidth * across, -along * cellHeight - shift, z);
            UpdateItem(row, i, MoveState.other);
        }
    }

    void Cull(Transform row, float distance, float low, float high, Panel panel)
    {
        if (UiCamera.Current.Alive()?.IsPressed(row.Object) ?? false) return;
        var offset = mHorizontal ? panel.ClipOffset.X : panel.ClipOffset.Y;
        var place = distance + offset - On(mTrans.LocalPosition);
        row.Object.Active = low < place && place < high && !emptyRows.Contains(row);
    }
}
