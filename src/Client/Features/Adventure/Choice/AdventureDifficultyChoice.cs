using static Ostrevan.Client.AdventureDifficultyToggle;

namespace Ostrevan.Client;

/// <summary>The difficulties of an adventure side by side, of which one is chosen.</summary>
public sealed class AdventureDifficultyChoice : VyrnBehaviour
{
    /// <summary>As many as have a name.</summary>
    const int DifficultyCount = 3;

    readonly ToggleGroup group = new();

    public AdventureDifficultyChoice()
    {
        DifficultyToggles = [.. Enumerable.Range(0, DifficultyCount).Select(_ => new AdventureDifficultyToggle(group))];
        var row = Kit.Row(16, [.. DifficultyToggles.Select(toggle => toggle.Object.Growing())]).Tall(AdventureDifficultyToggle.Height);
        row.Add(group);
        row.Add(this);
    }

    /// <summary>By the numbers of the difficulties. An event need not have all.</summary>
    public AdventureDifficultyToggle[] DifficultyToggles { get; }

    /// <param name="menu">Stands over the map of the adventure.</param>
    /// <param name="onSelected">Gets the number of the difficulty, or −1 for none.</param>
    public void Refresh(VyrnMenu menu, AdventureEventData adventure, Func<int, ProgressState> findState, Action<int> onSelected)
    {
        var hero = menu.NetMember!.GetActiveHero()!;
        var hasRecommended = false;
        var recipes = AdventureRoomController.GetRoom(menu).NetRoomInfo.AdventureRecipes;
        var run = menu.NetMember.GetAdventureEventProgress(adventure.Id);
        for (var difficulty = DifficultyToggles.Length - 1; difficulty >= 0; difficulty--)
        {
            var toggle = DifficultyToggles[difficulty];
            var slot = adventure.GetDifficultyArrayIndexFromDifficulty(difficulty);
            toggle.Object.SetActive(slot >= 0);
            if (slot < 0) continue;
            var rewards = recipes.GetValueOrDefault(adventure.RewardsPerDifficulty![slot])?.Changes ?? [];
            toggle.SetData(difficulty, adventure.DifficultyLevel![slot], adventure.DifficultyLevelMax![slot], findState(difficulty),
                run?.LeaveOutCollectedGems(rewards, difficulty) ?? rewards, onSelected);
            if (hasRecommended || !Suits(hero, adventure, slot)) continue;
            toggle.SetRecommended(true);
            hasRecommended = true;
        }
    }

    /// <summary>Whether the hero is up to a difficulty, by its place among those of the event.</summary>
    internal static bool Suits(HeroResource hero, AdventureEventData adventure, int slot) =>
        hero.Level >= adventure.DifficultyLevel![slot] && GameVariables.GetBattleChallengeDifficulty(
            hero.GetGearScore(), adventure.DifficultyGearScoresMax![slot]) <= (int)BattleChallengeDifficulty.Normal;
}
