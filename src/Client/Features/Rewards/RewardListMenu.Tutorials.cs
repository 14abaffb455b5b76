using System.Numerics;
using static Ostrevan.Tutorials;

namespace Ostrevan.Client;

// The first chests and relics of a beginner are opened and read step by step.
public partial class RewardListMenu
{
    /// <summary>A chest that belongs to a lesson, the step here, and the step for the list of its contents. The first that fits
    /// counts.</summary>
    static readonly (Id Tutorial, StepId First, StepId Second)[] chestTutorials =
    [
        (Id.OpenChest, StepId.OpenChest1, StepId.OpenChest2), (Id.EquipAccessory, StepId.EquipAccessory1, StepId.EquipAccessory2),
        (Id.OpenChestLevelWeapon, StepId.OpenChestLevelWeapon1, StepId.OpenChestLevelWeapon2),
        (Id.OpenChestLevelGear, StepId.OpenChestLevelGear1, StepId.OpenChestLevelGear2),
        (Id.OpenChestLevelSpell, StepId.OpenChestLevelSpell1, StepId.OpenChestLevelSpell2),
        (Id.AcquireMinion, StepId.AcquireMinion1, StepId.AcquireMinion2),
        (Id.OpenChestEvolveWeapon, StepId.OpenChestEvolveWeapon1, StepId.OpenChestEvolveWeapon2),
    ];

    /// <summary>What is taught when all rewards have been seen. Until then the player stays.</summary>
    public StepId RunTutorial { get; private set; }
    public StepId OpenChestMenuTutorial { get; private set; }
    public bool ShowingRevealTutorial { get; private set; }

    Action? onContinue;

    float Width => Rectangle!.Width;

    void ChooseTutorial(RewardListData initData)
    {
        RunTutorial = initData.RunTutorial;
        if (RunTutorial != StepId.Invalid || NetMember is not { } member) return;
        (_, RunTutorial, OpenChestMenuTutorial) = Array.Find(
            chestTutorials, row => CheckIfRewardsHaveMatchingTutorialChest(member, PendingRewards, row.Tutorial));
    }

    /// <summary>What relics are for.</summary>
    void TryRunRewardRevealTutorial(ResourceChange reward, RewardListEntry entry)
    {
        if (TutorialMenu.TutorialActive || NetMember?.HasCompletedTutorial(Id.Relic) != false
            || !ResourceCache.IsRelic(reward.GetResourceHash())) return;
        ShowingRevealTutorial = true;
        Explain(StepId.Relic1, () => Explain(StepId.Relic2, () => Explain(StepId.Relic3, () =>
        {
            ShowingRevealTutorial = false;
            Complete(StepId.Relic3, Id.Relic, mandatory: false);
        })));

        void Explain(StepId step, Action then)
        {
            // Beside it an upright window has no room for the words.
            var isAbove = Engine.Screen.Orientation == Orientation.Portrait;
            var away = isAbove ? new Vector3(0, entry.Rectangle!.Height / 2, 0) : new Vector3(Width / 4, 0, 0);
            TutorialMenu.ShowHighlightTutorial(
                step, [entry.Icon.Object], Transform.ToLocal(entry.Transform.Position) + away,
                vAlign: isAbove ? TutorialMenu.VerticalAlignments.Above : TutorialMenu.VerticalAlignments.Center, onTutorialClose: then);
        }
    }

    void TryRunEndOfRewardsTutorial()
    {
        switch (RunTutorial)
        {
            case StepId.Invalid: break;
            case StepId.EquipAccessory2: TeachToWear(); break;
            case StepId.OpenChestLevelWeapon2 when !CanImproveWeapon(): Finish(Id.OpenChestLevelWeapon); break;
            case StepId.UseMinion1: Teach(ChestActions.StoreChestButton.Button!, RunTutorial, End); break;
            case var second when Array.Find(
                chestTutorials, row => row.Second == second) is { Second: not StepId.Invalid } lesson: TeachToGoOn(lesson.Tutorial); break;
            case var first when Array.Exists(chestTutorials, row => row.First == first): Teach(
                ChestActions.OpenChestKeyButton.Button!, first, () =>
                {
                    Complete(first, Id.Invalid);
                    End();
                }); break;
            default: throw new InvalidOperationException($"Unsupported tutorial id: {RunTutorial}");
        }
    }

    /// <summary>Who is faster than the lesson knows how.</summary>
    void SkipLessonToCome()
    {
        if (RunTutorial == StepId.Invalid || !revealNextRewardTaskHandle.IsRunning) return;
        revealNextRewardTaskHandle.Kill();
        Finish(Id.Invalid);
    }

    /// <summary>Whoever has done so before each new level knows what shards are for, and would be sent there in vain.</summary>
    bool CanImproveWeapon() => NetMember is { } member && member.GetActiveHero()?.ActiveLoadout is { } loadout
        && member.GetItem(loadout.GetEquippedItemResourceId(EquipSlotType.Weapon)).IsWorthUpgrading(member);

    /// <summary>Whoever wears another one knows how, and can compare the two later.</summary>
    void TeachToWear()
    {
        var wearsNone = NetMember?.GetActiveHero()?.ActiveLoadout?.GetEquippedItemResourceId(EquipSlotType.Necklace) == 0;
        if (wearsNone && UnlockButton.Object.ActiveInHierarchy) Teach(UnlockButton.Button!, RunTutorial, GoOn);
        else GoOn();

        void GoOn()
        {
            if (!IsPutOn())
            {
                Finish(Id.EquipAccessory);
                return;
            }
            Complete(StepId.EquipAccessory2, Id.Invalid);
            RunTutorial = StepId.EquipAccessory3;
            TeachToGoOn(Id.EquipAccessory);
        }

        // The server may still have to answer.
        bool IsPutOn() => BusyRef > 0 || Focused is ChangeObjectAdd found && NetMember?.GetItem(found.ResourceId) is { } necklace
            && BetterGear.IsWorn(necklace, NetMember);
    }

    /// <summary>The menu may be gone before the lesson has closed, so the press itself completes it. Who sends the lesson away may
    /// leave in another way.</summary>
    void TeachToGoOn(Id tutorial)
    {
        onContinue = GoOn;
        Teach(ContinueButton, RunTutorial, GoOn);

        void GoOn()
        {
            if (RunTutorial != StepId.Invalid) Finish(tutorial);
        }
    }

    public void ButtonContinue()
    {
        onContinue?.Invoke();
        onContinue = null;
        SendBackButtonEvent();
    }

    // A lesson that waits until the player wants to leave. No step can do so yet.

    public StepId TriggerTutorialOnClose { get; set; }

    void TriggerCloseTutorial() => RefuseWaitingLesson("Unsupported trigger close tutorial id");
    void OnChestRewardUnlocked() => RefuseWaitingLesson("Unsupported trigger close tutorial id on unlock chest");

    void RefuseWaitingLesson(string reason)
    {
        if (TriggerTutorialOnClose != StepId.Invalid) throw new InvalidOperationException($"{reason}: {TriggerTutorialOnClose}");
    }

    /// <summary>Goes back to the last chest, where the lesson then begins.</summary>
    public IEnumerator<Wait> NavigateToChest()
    {
        var chest = Array.FindLastIndex(PendingRewards, reward => reward is ChangeObjectAdd added && added.IsChest());
        if (chest < 0 || Focused is ChangeObjectAdd focused && focused.IsChest()) yield break;
        ChangeReward(chest);
        yield return Wait.Until(() => ChestActions.Object.ActiveInHierarchy);
        RunTutorial = TriggerTutorialOnClose;
        TriggerTutorialOnClose = StepId.Invalid;
        TryRunEndOfRewardsTutorial();
    }

    void Finish(Id tutorial)
    {
        Complete(RunTutorial, tutorial);
        End();
    }

    void End() => RunTutorial = StepId.Invalid;

    /// <summary>The player presses it, and nothing else.</summary>
    void Teach(Button button, StepId step, Action? then) => TutorialMenu.ShowInteractionTutorial(
        step, this, [button], Transform.ToLocal(button.Transform.Position) + new Vector3(0, button.Rectangle!.Height / 2, 0),
        RewardEntries.Length > 0 ? [RewardEntries[^1].Object] : [],
        vAlign: TutorialMenu.VerticalAlignments.Above, onTutorialClose: then);

    void Complete(StepId step, Id tutorial, bool mandatory = true) =>
        Send(MenuMessages.CompleteLesson, new UpdateData(step, tutorial, initial: false, mandatory));
}
