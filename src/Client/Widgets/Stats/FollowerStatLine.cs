namespace Ostrevan.Client;

/// <summary>A stat in one line, for lists of what followers and buildings do.</summary>
public sealed class FollowerStatLine : VyrnBehaviour
{
    public required Label Text { get; init; }

    public void SetData(CharacterSimpleDisplayStatData data) =>
        Text.Text =
            $"{data.LocalizedStatName} {data.Value}{(data.CompareValue == "" ? "" : $" {"[BRACKETS_N]".Localize(data.CompareValue)}")}";
}
