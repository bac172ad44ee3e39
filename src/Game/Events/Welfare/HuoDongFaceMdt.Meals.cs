using System.Globalization;

namespace Bannerhall.Game;

// Stamina and energy, four times a day; and gift codes.
partial class HuoDongFaceMdt
{
    const int Served = 70169, NextMeal = 60197, FirstMealText = 60429, NoCode = 50142;
    static readonly (int From, int To)[] meals = [(8, 10), (12, 14), (18, 20), (21, 23)];

    TimeLimitActivityID curActiveId;

    void InitMeals()
    {
        view.Button_receive_go.OnTap(OnClickReceiveBtn);
        view.NameInput_btn.Object.OnTap(OnClickJHMBtn);
        view.NameInput_ip.Submitted.Set(_ => OnClickJHMBtn());
    }

    void UpdateReceivePanel()
    {
        if (!view.receiveStrengthAndEnergy_go.Active) return;
        ShowTabs(isKept: true);
        curActiveId = ActivityData.GetReceiveSECurShowActiveId();
        var isServed = Activities.CanReceiveStrengthAndEnergy(curActiveId);
        var next = isServed ? null : Activities.GetNextActiveData(curActiveId);
        var shown = next?.id ?? curActiveId;
        view.Sprite_strength_sp.Object.Active = ActivityData.IsRewardStrength(shown);
        view.Sprite_energy_sp.Object.Active = ActivityData.IsRewardEnergy(shown);
        view.Label_receive_tip_txt.Text = next == null ? Text(Served) : Text(NextMeal, $"{next.GetStartTime}-{next.GetEndTime}");
        JSUtil.SetButtonState(view.Button_receive_go, isServed);
        view.Sprite_strengthAndEnergy_sp.SpriteName = Activities.isHaveActivity((int)curActiveId) ? "baozi01" : "baozi02";
        view.Sprite_strengthAndEnergy_Food_sp.Object.Active = isServed;
        (view.Label_strength_txt.Text, view.Label_energy_txt.Text) = (Activities.REWARD_STRENGTH.ToString(CultureInfo.InvariantCulture),
            Activities.REWARD_ENERGY.ToString(CultureInfo.InvariantCulture));
        view.Label_time_tip.Text = string.Concat(meals.Select(static (meal, i) =>
            Text(FirstMealText + i, JSUtil.isOverTime_H_M_S(meal.From, 0, 0) && !JSUtil.isOverTime_H_M_S(meal.To, 0, 0) ? "00FF00FF" : "FFC54BFF")));
    }

    void OnClickReceiveBtn() => MsgActivity.Instance.ReqReceiveStrengthAndEnergy(ActivityData.ReceiveSEIdToTimepart(curActiveId));

    string sentCode = "";

    /// <summary>The code goes to the server as it was typed.</summary>
    void OnClickJHMBtn()
    {
        if (view.NameInput_ip.Value is { Length: > 0 } code) MsgActivity.Instance.ReqJHM12909(CurrentId, sentCode = code);
        else Say(NoCode);
    }

    /// <summary>The next one may be typed already.</summary>
    void upDataJHM()
    {
        if (view.NameInput_ip.Value == sentCode) view.NameInput_ip.Value = "";
    }
}
