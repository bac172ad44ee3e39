namespace Bannerhall.Game;

partial class MediatorBase<T>
{
    /// <summary>The screen goes with its activity, or as soon as it may be closed after that.</summary>
    protected void CloseWith(ActitityType activity)
    {
        const float beforeNextTry = 1;
        While(open: ActivityData.Changed, Look);

        void Look()
        {
            if (ZORUR.GameDataMgr.activityData.isHaveActivity(activity)) return;
            if (CanClosePanle) ZORUR.UIMgr.Close(uiData);
            else After(beforeNextTry, Look);
        }
    }
}
