namespace Ostrevan.Client;

public partial class BattleLoadingMenu : LoadingMenu
{
    /// <summary>Tells what is loaded. Times below 0 leave it to the menu.</summary>
    public new sealed class InitData : MenuData
    {
        InitData()
        {
        }

        /// <summary>Whether <see cref="BattleIndex"/> counts among the active hero's own battles.</summary>
        public bool IsSingleBattle { get; private init; }
        public int BattleId { get; private init; } = -1;
        public int BattleIndex { get; private init; } = -1;

        /// <summary>Empty for the place of the battle.</summary>
        public string BackgroundAddress { get; private init; } = "";
        public float FadeInDuration { get; private init; } = -1;
        public float FadeInDelay { get; private init; } = -1;
        public string BattleType { get; private init; } = "";

        /// <summary>The key of a text.</summary>
        public string BattleName { get; private init; } = "";

        public static InitData CreateInitData(int battleId, float fadeInDuration, float fadeInDelay, BattleData.Type battleType, string battleName) => new()
        {
            BattleId = battleId, FadeInDuration = fadeInDuration, FadeInDelay = fadeInDelay, BattleType = battleType.ToString(), BattleName = battleName,
        };

        public static InitData CreateInitData(
            string backgroundAddress, float fadeInDuration, float fadeInDelay, BattleData.Type battleType, string battleName) =>
            CreateInitDataWithCustomBattleType(backgroundAddress, fadeInDuration, fadeInDelay, battleType.ToString(), battleName);

        public static InitData CreateSingleBattleInitData(int battleIndex, float fadeInDuration, float fadeInDelay, BattleData.Type battleType) => new()
        {
            IsSingleBattle = true, BattleIndex = battleIndex, BattleId = BattleData.BASE_BATTLE_ID + battleIndex,
            FadeInDuration = fadeInDuration, FadeInDelay = fadeInDelay, BattleType = battleType.ToString(),
        };

        public static InitData CreateInitDataWithCustomBattleType(
            string backgroundAddress, float fadeInDuration, float fadeInDelay, string battleType, string battleName) => new()
        {
            BackgroundAddress = backgroundAddress, FadeInDuration = fadeInDuration, FadeInDelay = fadeInDelay, BattleType = battleType, BattleName = battleName,
        };

        public static InitData CreateLiveEventInitData(
            string backgroundAddress, float fadeInDuration, float fadeInDelay, LiveEventType eventType, string battleName) =>
            CreateInitDataWithCustomBattleType(backgroundAddress, fadeInDuration, fadeInDelay, eventType.ToString(), battleName);
    }
}
