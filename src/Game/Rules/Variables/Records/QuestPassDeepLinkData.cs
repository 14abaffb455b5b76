using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    /// <summary>Where a task of the quest pass can be done.</summary>
    public class QuestPassDeepLinkData(string defaultDeepLink, QuestPassDeepLinkData.ConditionData[]? conditions)
    {
        public string DefaultDeepLink = defaultDeepLink;
        public ConditionData[] Conditions = conditions ?? [];

        /// <summary>The link of the tasks that have the condition, with the values if any are given.</summary>
        [method: JsonConstructor]
        public class ConditionData(string key, string deepLink)
        {
            public string Key = key;
            public int? intValue;
            public string? stringValue;
            public string DeepLink = deepLink;

            public ConditionData(string key, int value, string deepLink) : this(key, deepLink) => intValue = value;

            public ConditionData(string key, string value, string deepLink) : this(key, deepLink) =>
                stringValue = value;

            public bool Matches(string key, TaskData.ConditionPair condition) =>
                Key == key
                && (intValue == null || intValue == condition.Int)
                && (stringValue == null || stringValue == condition.String);
        }
    }
}
