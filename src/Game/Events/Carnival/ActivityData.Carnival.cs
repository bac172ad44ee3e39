namespace Bannerhall.Game;

partial class ActivityData
{
    /// <param name="isRequest">Asks for its rows and its progress too.</param>
    public bool IsOpenJiaNianHuaActity(int id, bool isRequest)
    {
        if (!isHaveActivity(id)) return false;
        if (isRequest)
        {
            MsgDynamicActivities.Instance.Req12701(0, (uint)id);
            MsgDynamicActivities.Instance.Req12703((uint)id);
        }
        return true;
    }
}
