namespace Ostrevan.Client;

/// <summary>One entry of the list of timed events.</summary>
/// <param name="Id">-1 for the quest pass and the adventures, of which there is one entry.</param>
/// <param name="Name">A text key.</param>
public sealed record TimedEvent(HolidayEventsList.TimedEventType Type, int Id, string Name, string Icon)
{
    /// <summary>A picture behind the row; empty for none.</summary>
    public string Background { get; init; } = "";
    public float Value { get; init; }
    /// <summary>For a value that has to be worked out first: hands it over when it is there.</summary>
    public Action<Action<float>>? FetchValue { get; init; }
    public float Maximum { get; init; } = 1;
    public string ProgressKey { get; init; } = "[N_SLASH_N]";
    /// <summary>What the bar counts; empty where the row says so itself.</summary>
    public string ProgressIcon { get; init; } = "";
    /// <summary>What the countdown leads to; 0 for none.</summary>
    public long CountdownDate { get; init; }
    /// <summary>The text around the time.</summary>
    public string CountdownKey { get; init; } = "";
    /// <summary>Where the countdown goes on; 0 for nowhere.</summary>
    public long NextCountdownDate { get; init; }
    public int Notifications { get; init; }
    /// <summary>What comes next.</summary>
    public ResourceChange? Reward { get; init; }
    public bool TellsAmount { get; init; } = true;
    /// <summary>Nothing more is to be had.</summary>
    public bool IsComplete { get; init; }
    /// <summary>All that share the row, beginning with this one; empty when it is alone.</summary>
    public TimedEvent[] Turns { get; init; } = [];
}
