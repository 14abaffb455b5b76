namespace Ostrevan;

public sealed partial class GameVariables
{
    public class ConversationVariables
    {
        /// <summary>The base name of an actor's voice barks, by the actor's file base.</summary>
        public Dictionary<string, string> ConversationFilebaseToBarkBase = new()
        {
            ["Seneschal"] = "Eveline",
            ["Armorer"] = "Toragon",
            ["Guard"] = "Northelm",
            ["Farmer"] = "Brie",
            ["Miner"] = "Adhaukus",
            ["Dragon"] = "Auri",
            ["Bard"] = "Gong",
            ["Artisan"] = "Gemka",
            ["Mage"] = "Xione",
            ["Weaponsmith"] = "Soulchaser",
            ["Locksmith"] = "Mutiny",
            ["Stablemaster"] = "Jocea",
            ["Runesmith"] = "Grungli",
            ["Merchant"] = "Elyra",
            ["Hunter"] = "Darkhunter",
            ["NPCGuard"] = "Guard",
            ["NPCFarmer"] = "Farmer",
            ["NPCMerchant"] = "Merchant",
            ["NPCNoble"] = "Noble",
            ["Duru_Rarivo"] = "AuriDragon",
            ["Mage_Disguised"] = "XioneDisguised",
        };

        public float ConversationTextAnimationSpeedPerCharacter { get; private set; } = 0.3f; // seconds
        public float ConversationTextAnimationCharactersFadeInAtOnce { get; private set; } = 10;

        /// <summary>The speeds that the settings offer, with the keys of their labels.</summary>
        public Dictionary<float, string>? ConversationTextAnimationCharactersFadeInAtOnceSpeedMultipliers
        {
            get;
            private set;
        } = new()
        {
            [0.5f] = "[VERY_SLOW]",
            [0.75f] = "[SLOW]",
            [1] = "[DEFAULT]",
            [1.5f] = "[FAST]",
            [2] = "[VERY_FAST]",
            [float.MaxValue] = "[INSTANT]",
        };

        public bool ShouldEnableAutoAdvanceFeature { get; private set; } = true;

        // In seconds, at the lowest, the middle and the highest setting.
        public float AutoAdvanceMinWaitTime { get; private set; } = 0.25f;
        public float AutoAdvanceMiddleWaitTime { get; private set; } = 1.5f;
        public float AutoAdvanceMaxWaitTime { get; private set; } = 5;
        public float AutoAdvanceEstablishingShotWaitTime { get; private set; } = 5;

        /// <param name="setting">From 0 to 1.</param>
        public float GetAutoAdvanceWaitTime(float setting) =>
            setting < 0.5f
                ? MathUtility.Lerp(AutoAdvanceMinWaitTime, AutoAdvanceMiddleWaitTime, setting * 2)
                : MathUtility.Lerp(AutoAdvanceMiddleWaitTime, AutoAdvanceMaxWaitTime, (setting - 0.5f) * 2);

        public float GetClosestCharactersFadeInAtOnceMultiplier(float value) =>
            ConversationTextAnimationCharactersFadeInAtOnceSpeedMultipliers is { Count: > 0 } multipliers
                ? multipliers.Keys.MinBy(multiplier => Math.Abs(value - multiplier))
                : 1;

        public static float GetClosestCharactersFadeInAtOnceMultiplierStatic(float value) =>
            Inst?.Conversation?.GetClosestCharactersFadeInAtOnceMultiplier(value) ?? 1;

        /// <summary>How long the text takes to appear, in seconds.</summary>
        public float GetTextAnimationSpeed(int characterCount)
        {
            var multiplier = GetClosestCharactersFadeInAtOnceMultiplier(GameServices.UserData.TextSpeed);
            return GetTextAnimationSpeedStatic(
                ConversationTextAnimationSpeedPerCharacter,
                ConversationTextAnimationCharactersFadeInAtOnce * multiplier, characterCount);
        }

        public static float GetTextAnimationSpeedStatic(
            float speedPerCharacter, float charactersFadeInAtOnce, int characterCount) =>
            Math.Max(speedPerCharacter, 0) / (charactersFadeInAtOnce > 0 ? charactersFadeInAtOnce : 1) * characterCount;
    }
}
