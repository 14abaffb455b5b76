namespace Ostrevan.Client;

/// <summary>Prepares the place of a battle, and its music.</summary>
sealed class BattlePlace(BattleGameController battle)
{
    /// <summary>Of the loading bar.</summary>
    public const float Share = 0.5f;

    public IEnumerator<Wait> LoadAsync(BattleData data, MenuSystem loading, LoadingBarMenu? bar)
    {
        var hero = battle.PlayerCharacter.CharacterProgress!;
        if (data.BattleType != BattleData.Type.PvP && loading.TryGetMenu<BattleLoadingMenu>(out var screen))
            screen.SetEnemyBattleData([.. battle.Enemies.Select(enemy => enemy.CharacterProgress!)], hero.GearScore, data.EnvironmentId);
        AudioManager.PrepareBattle(FindMusic(data));
        MenuEnvironmentController.LoadScene(data.EnvironmentId);
        while (!MenuEnvironmentController.IsSceneLoaded())
        {
            bar?.Set(MenuEnvironmentController.SceneLoadedPercent() * Share);
            yield return Wait.NextFrame;
        }
        // It may have been the place behind a menu.
        MenuEnvironmentController.SetFog(isSimple: false);
        if (!AudioManager.isBattlePlaying) yield return Wait.For(StartSoundsAsync(data, hero));
    }

    IEnumerator<Wait> StartSoundsAsync(BattleData data, CharacterDataProgress hero)
    {
        AudioManager.SetState("BattleWinLoss", "None");
        yield return Wait.For(AudioManager.LoadHeroSoundBankAsync(hero.GetFileBase()!, () => { }));
        var tags = battle.GameInstance.PuzzleCharacters
            .Select(character => DataManager<CharacterData>.Get(character.CharacterProgress!.Id)!)
            .SelectMany(character => character.Profession == ProfessionType.None ? character.TypeTags ?? [] : [character.GetFileBase()!])
            .Distinct().ToList();
        yield return Wait.For(AudioManager.LoadEnemyBanksByTypeAsync(tags, () => { }));
        AudioManager.StartBattle(FindMusic(data));
    }

    string FindMusic(BattleData data) =>
        IsStoryFinale(data) ? "MUS_Dragon_Play"
            : battle.InstanceMenuController?.ClientGameRoom is IInstanceRoomSeason ? "MUS_Season_Play" : "MUS_Battle_Play";

    bool IsStoryFinale(BattleData data)
    {
        if (battle.NetMember?.GetActiveHero()?.StoryQuestProgress is not { } quest || !battle.Enemies.Any(enemy => enemy.IsEpic))
            return false;
        if (data.BattleType == BattleData.Type.Regular) return true;
        StoryQuestDataManager.GetChapterPartStepIndexFromBattleId(data.Id, out var chapter, out var part, out var step);
        return data.BattleType == BattleData.Type.Dungeon && chapter == StoryQuestDataManager.GetChapterIndexFromQuestId(quest.QuestId)
            && part == quest.PartIndex && step == quest.StepIndex + 1;
    }
}
