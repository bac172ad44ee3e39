namespace Bannerhall.Game;

partial class ActivityData
{
    public readonly CustomMadeGiftData customMadeGiftData = new();
    public readonly SuperGiftData superGiftData;
    public readonly LimitRechgeData limitRechargeData = new();
}
