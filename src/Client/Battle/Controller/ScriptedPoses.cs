namespace Ostrevan.Client;

/// <summary>Lets the scripts of the rules pose the fighters, and tells when a passive ability has worked. Scripts run in the middle of an
/// action, so what fails here must not stop them.</summary>
sealed class ScriptedPoses(PuzzleBattleUI ui, BattleGame game, BattleFighters fighters)
{
    /// <summary>Asked for before the figure was there.</summary>
    readonly List<(int CharacterId, Action<BattleCharacterController> Apply)> waiting = [];
    TWScript? script;

    public void Follow(TWScript luaVM)
    {
        script = luaVM;
        luaVM.Callback_SetAnimationBool += Callback_SetAnimationBool;
        luaVM.Callback_SetAnimationTrigger += Callback_SetAnimationTrigger;
        luaVM.Callback_SetAnimationInt += Callback_SetAnimationInt;
        luaVM.Callback_CharacterPassiveActivates_Enemy += ShowPassive;
        luaVM.Callback_CharacterPassiveActivates_Board += ShowPassive;
        luaVM.Callback_CharacterPassiveActivates_Player += ShowPassive;
    }

    public void Stop()
    {
        if (script == null) return;
        script.Callback_SetAnimationBool -= Callback_SetAnimationBool;
        script.Callback_SetAnimationTrigger -= Callback_SetAnimationTrigger;
        script.Callback_SetAnimationInt -= Callback_SetAnimationInt;
        script.Callback_CharacterPassiveActivates_Enemy -= ShowPassive;
        script.Callback_CharacterPassiveActivates_Board -= ShowPassive;
        script.Callback_CharacterPassiveActivates_Player -= ShowPassive;
        script = null;
    }

    void Callback_SetAnimationBool(int characterId, string propertyName, bool value) =>
        Pose(characterId, figure => figure.SetAnimatorBool(propertyName, value));

    void Callback_SetAnimationTrigger(int characterId, string propertyName) =>
        Pose(characterId, figure => figure.SetAnimatorTrigger(propertyName));

    void Callback_SetAnimationInt(int characterId, string propertyName, int value) =>
        Pose(characterId, figure => figure.SetAnimatorInt(propertyName, value));

    void ShowPassive(int characterId)
    {
        if (game.GetCharacter(characterId) is { } character)
            ui.PlayEnemyPassiveActivatedEffect(character.CharacterProgress!.MonsterAbilityFileBase ?? "");
        else Debug.LogError($"Could not get character for id {characterId}?!");
    }

    void Pose(int characterId, Action<BattleCharacterController> apply)
    {
        if (fighters.Find(characterId) is { } figure && figure.BattleCharacterId == characterId) apply(figure);
        else if (game.GetCharacter(characterId) != null) waiting.Add((characterId, apply));
        else Debug.LogError($"Unknown character id {characterId}");
    }

    /// <summary>The figure has come.</summary>
    public void ApplyTo(BattleCharacterController figure)
    {
        foreach (var (_, apply) in waiting.Where(pose => pose.CharacterId == figure.BattleCharacterId)) apply(figure);
        waiting.RemoveAll(pose => pose.CharacterId == figure.BattleCharacterId);
    }
}
