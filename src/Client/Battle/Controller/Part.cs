namespace Ostrevan.Client;

/// <summary>Parts of the picture of a game of gems, each held by whoever shows something there.</summary>
[Flags]
public enum Part
{
    None = 0,
    /// <summary>Gems break, fall or change.</summary>
    Gems = 1,
    /// <summary>Single gems are on their way to a cell.</summary>
    Moves = 2,
    /// <summary>A gem leans towards a match, or slides back.</summary>
    Hint = 4,
    /// <summary>The enemy points at the gems that it takes.</summary>
    Choice = 8,
    /// <summary>Light flies over the interface.</summary>
    Light = 16,
    /// <summary>What was gathered flows into the spells.</summary>
    Mana = 32,
    /// <summary>A blow or a spell has not landed yet.</summary>
    Blow = 64,
    /// <summary>Elements strike after it.</summary>
    Elements = 128,
    /// <summary>Everything that little else goes on beside: matches break in turn, an enemy comes, figures are loaded.</summary>
    Table = 256,
    /// <summary>The enemy swings on after its last blow.</summary>
    Pose = 512,

    Board = Gems | Moves | Hint,

    /// <summary>While one of these is held, the player cannot move.</summary>
    Busy = Mana | Blow | Elements | Table,
    All = Board | Choice | Light | Busy,
}
