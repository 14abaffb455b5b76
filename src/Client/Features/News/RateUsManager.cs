namespace Ostrevan.Client;

/// <summary>Finds the moments in which players like to be asked what they think of the game, and keeps the question until a screen has
/// time for it.</summary>
public sealed class RateUsManager : VyrnBehaviour
{
    const string Screen = AssetAddressConstants.Menu_RateUs;

    RateUsData? pending, pendingVictory;

    public static RateUsManager? Inst { get; private set; }

    public bool HasPendingRateUsPrompt() => pending != null;

    public void CheckStoryProgressTrigger(int questId, int partIndex, Member member) =>
        CheckTrigger(member, RateUsTrigger.StoryProgress, questId, partIndex);

    public void CheckWeaponEquipTrigger(RarityType rarity, Member member) => CheckTrigger(member, RateUsTrigger.EquipWeapon, (int)rarity);

    public void CheckHeroLevelTrigger(int previousLevel, int newLevel, Member member) =>
        CheckTrigger(member, RateUsTrigger.HeroLevel, previousLevel, newLevel);

    public void CheckCitadelLevelTrigger(int previousLevel, int newLevel, Member member) =>
        CheckTrigger(member, RateUsTrigger.CitadelLevel, previousLevel, newLevel);

    /// <summary>Each moment counts once, whether the question follows or not.</summary>
    public void CheckTrigger(Member member, RateUsTrigger trigger, int int0, int int1 = 0)
    {
        foreach (var (index, moment) in GameVariables.Inst.RateUsTriggers.Index())
        {
            if (!moment.CheckTrigger(trigger, int0, int1) || member.RateUsFlags.IsSet(index)) continue;
            StructureController.Inst?.CurrentRoomController?.OnControllerEvent(null, MenuMessages.ConsumeRateUsTrigger.Name, index);
            if (!CanAsk(member)) continue;
            // A new weapon wants to be tried first.
            if (trigger == RateUsTrigger.EquipWeapon) pendingVictory = moment;
            else pending = moment;
        }
    }

    /// <summary>Some moments are the player's alone.</summary>
    public void ForgetPending() => (pending, pendingVictory) = (null, null);

    public void BattleCompleted(bool victory)
    {
        pending = victory ? pendingVictory ?? pending : null;
        pendingVictory = null;
    }

    /// <param name="callback">Called when the question is on the screen.</param>
    /// <returns>False when there is nothing to ask.</returns>
    public bool ShowPendingRateUsPrompt(Action? callback = null)
    {
        if (pending is not { } moment) return false;
        pending = null;
        var data = new RateUsMenu.InitData(moment.GetRatingTriggerString(), moment.LateGameTrigger);
        var push = MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Primary, Screen, data);
        if (callback != null) MecUtility.DoActionWhenDone(push, callback);
        return true;
    }

    protected override void OnCreated()
    {
        if (!LivesOnAsOnlyOne(Inst)) return;
        Inst = this;
        ClientRoom.OnWeaponEquipped += CheckWeapon;
    }

    protected override void OnDestroyed()
    {
        if (Inst == this)
        {
            ClientRoom.OnWeaponEquipped -= CheckWeapon;
            Inst = null;
        }
        base.OnDestroyed();
    }

    void CheckWeapon(ItemResource weapon, Member member) => CheckWeaponEquipTrigger((RarityType)weapon.CurrentRarity, member);

    /// <summary>Only where there is a store that takes the answer.</summary>
    static bool CanAsk(Member member) =>
        GameServices.Platform.CanShowRatePopup && !GameVariables.Inst.DisableRateUsPrompt
            && !member.IsAccountFlagSet(AccountFlag.SkipRateUsConversation)
        && member.GetDate() >= GameVariables.Inst.GetNextRateUsTriggerDate(member);
}
