namespace Ostrevan.Client;

// The small pictures beside the board: the enemies of this wave, and those who play along.
public sealed partial class BattleGameController
{
    void CreatePortraits()
    {
        foreach (var game in GameInstance.PuzzleGames.OfType<BattleGame>())
            if (game != Game) AddPartnerPortrait(game.PlayerCharacter);
        var shown = ChoosePortraits(GameInstance.PuzzleCharacters, Variables.Party.MaxPartySize);
        foreach (var enemy in shown) AddEnemyPortrait(enemy);
        UI.ShowEnemiesRemaining(Enemies.Count(enemy => !enemy.IsDead) - shown.Count(enemy => !enemy.IsDead));
    }

    /// <summary>Those who still fight, and when there is room for all, the last of the fallen too.</summary>
    internal static List<PuzzleCharacter> ChoosePortraits(IReadOnlyList<PuzzleCharacter> characters, int places)
    {
        var shown = new List<PuzzleCharacter>();
        foreach (var (i, character) in characters.Index())
            if (!character.IsPlayer && shown.Count < places && (!character.IsDead || i >= characters.Count - places + shown.Count))
                shown.Add(character);
        return shown;
    }

    void AddEnemyPortrait(PuzzleCharacter enemy)
    {
        var address = enemy.IsPlayerClass
            ? AssetAddressUtility.ChatPortraitImage(FileBaseOf(enemy)) : AssetAddressUtility.EnemyBattlePortrait(FileBaseOf(enemy));
        UI.AddCharacterPortait(
            enemy, isPlayer: false, address, (int)enemy.CharacterProgress!.ElementAffinity, AffinityAlphaOf(enemy),
            NotificationAlphaOf(enemy), TryShowEnemyOverlayMenu);
    }

    void AddPartnerPortrait(PuzzleCharacter partner) => UI.AddCharacterPortait(
        partner, isPlayer: true, AssetAddressUtility.ChatPortraitImage(FileBaseOf(partner)), elementAffinity: -1, elementAffinityAlpha: 0,
        notificationAlpha: 0, TryShowPlayerProfile);

    static string FileBaseOf(PuzzleCharacter character) => DataManager<CharacterData>.Get(character.CharacterProgress!.Id)!.GetFileBase()!;

    /// <summary>The encounter and the game each have their own copy of an enemy.</summary>
    bool IsCurrent(PuzzleCharacter enemy) => enemy.CharacterId == EnemyCharacter.CharacterId;

    float AffinityAlphaOf(PuzzleCharacter enemy) => IsCurrent(enemy) && !enemy.IsPlayerClass ? 1 : 0;
    float NotificationAlphaOf(PuzzleCharacter enemy) => IsCurrent(enemy) ? GetActiveEnemyPortraitNotificationAlpha() : 0;

    /// <summary>1 when the next kill brings a rest or an altar.</summary>
    float GetActiveEnemyPortraitNotificationAlpha()
    {
        var (kills, perRest) = (Game.EnemyKillCount, Variables.LiveEvent.ShowRestMenuPerKills);
        var isNear = GetCurrentBattleData?.BattleType switch
        {
            BattleData.Type.LiveEvent =>
                perRest > 0 && kills % perRest == perRest - 1 && (kills < perRest || NetMember?.HasPotions() == true),
            BattleData.Type.Dungeon => GameInstance.GetNumEnemiesRemaining() >= 2 && Variables.DungeonKillsForAltar.Contains(kills + 1),
            _ => false,
        };
        return isNear ? 1 : 0;
    }

    /// <summary>Whoever comes is marked, and the next one that waits takes the place of the fallen one.</summary>
    void UpdateEnemyPortraits(BattleActionSetPlayerEnemy action)
    {
        var (places, alive, next) = (Variables.Party.MaxPartySize, Enemies.Count(enemy => !enemy.IsDead), action.EnemyCharacter!);
        var isInRow = UI.HasOrIsLoadingCharacterPortrait(next.CharacterId);
        if (isInRow) Show(next);
        if (alive < places && UI.NumEnemyPortraits < places) return;
        var newcomer = isInRow
            ? Enemies.FirstOrDefault(enemy => !enemy.IsDead && !UI.HasOrIsLoadingCharacterPortrait(enemy.CharacterId)) : next;
        if (newcomer != null) Show(newcomer);

        void Show(PuzzleCharacter enemy) => UI.BeginSwapCharacterPortraits(
            action.PreviousEnemyCharacterId, enemy, alive - places, AffinityAlphaOf(enemy), NotificationAlphaOf(enemy),
            TryShowEnemyOverlayMenu);
    }
}
