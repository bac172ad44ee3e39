using System.Globalization;

namespace Bannerhall.Game;

// The values whose changes others hear of.
partial class PlayerData
{
    const int StaminaFull = 50089, EnergyFull = 50091;

    uint _level, _vipLevel, _gold, _creditGoldNum, _rechargeCount, _isActivate, _tili, _jingli;

    // What the server tells first after a sign-in is no change.
    bool _isFirst_vip = true, _isFirst_creditGold = true, _isFirst_rechargeCount = true;

    public uint Level
    {
        get => _level;
        set
        {
            var before = _level;
            _level = value;
            if (before != 0) PLYAER_UP_LEVEL.Raise(before, value);
        }
    }

    public uint VipLevel
    {
        get => _vipLevel;
        set
        {
            var isNew = value != 0 && !_isFirst_vip && value != _vipLevel && !isAddVipProp;
            _vipLevel = value;
            if (isNew) VipData.ACTIVE_FIRST_RECHARGE_PANEL.Raise();
            _isFirst_vip = false;
            ZAD.PluginsSdkMgr.Shushu_Set("vip_level", value);
        }
    }

    public uint Gold
    {
        get => _gold;
        set
        {
            var isSpent = _gold != 0 && value < _gold;
            _gold = value;
            if (isSpent) PluginsSdkMgr.USER_GOLD.Raise(RoleReport());
        }
    }

    /// <summary>Gold bought in all.</summary>
    public uint CreditGoldNum
    {
        get => _creditGoldNum;
        set
        {
            var before = _creditGoldNum;
            _creditGoldNum = value;
            if (!_isFirst_creditGold)
            {
                if (value != 0 && value != before && !isAddVipProp) VipData.ACTIVE_FIRST_RECHARGE_PANEL.Raise();
                RECHARGE_NUM.Raise(before, value);
            }
            _isFirst_creditGold = false;
        }
    }

    public uint RechargeCount
    {
        get => _rechargeCount;
        set
        {
            var before = _rechargeCount;
            _rechargeCount = value;
            if (!_isFirst_rechargeCount) RECHARGE_COUNT.Raise(before, value);
            _isFirst_rechargeCount = false;
        }
    }

    public uint IsActivate
    {
        get => _isActivate;
        set
        {
            _isActivate = value;
            if (value != 0) ActivityData.Changed.Raise(null);
        }
    }

    /// <summary>Stamina.</summary>
    public uint Tili
    {
        get => _tili;
        set
        {
            _tili = value;
            if (isTiLi) RemindOfStamina();
        }
    }

    /// <summary>Energy.</summary>
    public uint Jingli
    {
        get => _jingli;
        set
        {
            _jingli = value;
            if (isJingLi) RemindOfEnergy();
        }
    }

    /// <summary>Has the device say when stamina is full, unless it is.</summary>
    public void RemindOfStamina() => Remind(PushType.Power, (long)UpVigour - Tili, VigourRecoveryCD, StaminaFull);

    /// <inheritdoc cref="RemindOfStamina"/>
    public void RemindOfEnergy() => Remind(PushType.Energy, (long)UpEnergy - Jingli, EnergyRecoveryCD, EnergyFull);

    void Remind(PushType type, long missing, uint secondsEach, int text)
    {
        if (missing < 1)
        {
            ZAD.PluginsSdkMgr.StopPushById((int)type);      // a new level has filled it, or a potion: the old reminder would come long after
            return;
        }
        ZAD.PluginsSdkMgr.SendNotification(ID.ToString(CultureInfo.InvariantCulture), type, (int)type, (float)missing * secondsEach,
            Text(Texts.GameTitle), Text(text), isRepeat: false, "");
    }
}
