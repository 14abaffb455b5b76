namespace Ostrevan.Game.Tests.Simulation;

/// <summary>Encounters without a script.</summary>
static class TestEncounter
{
    public static PuzzleInstance Create(uint seed = 1) =>
        new(new LuaManager(), new NoTexts(), "Game.lua", PuzzleInstance.MultiplayerModeType.SinglePlayer, seed);

    /// <summary>Texts that never arrive.</summary>
    sealed class NoTexts : ITextAssets
    {
        public void BeginLoadTextAsset(string address, Action<string> onComplete) { }
    }
}
