/*
 * Reads both time managers from zad, so callers need no instance.
 */
namespace Bannerhall.Game;

partial class ZAD
{
    TimeMgr timeMgr;
    TimeUpdateMgr timeUpdateMgr;

    public static TimeMgr TimeMgr => zad.timeMgr;
    public static TimeUpdateMgr TimeUpdateMgr => zad.timeUpdateMgr;
}
