/*
 * Declares the messages about tutorials, help pages and developer tools, along with some that pass
 * between menus and rooms. A sender and a table row meet through the name, and the type argument
 * says which data the row accepts.
 */
namespace Ostrevan.Client;

public static partial class MenuMessages
{
    // Tutorials and explanations.

    public static readonly MenuMessage<Tutorials.Id> CompleteTutorial = new("SetTutorialComplete");
    /// <summary>
    /// Shares the name of CompleteTutorial, so the type of the data sent decides which row answers.
    /// It must stay below that field: static fields are set in textual order, and above it the
    /// field would still be null.
    /// </summary>
    public static readonly MenuMessage<Tutorials.UpdateData> CompleteLesson = new(CompleteTutorial.Name);
    public static readonly MenuMessage<Tutorials.StepId> CompleteStep = new(CompleteTutorial.Name);

    /// <summary>A page of the help centre, and what the game itself explains in its place.</summary>
    public static readonly MenuMessage<(string Page, Tutorials.Id Tutorial)> ShowHelp = new("ShowHelp");
    public static readonly MenuMessage<(Tutorials.Id Tutorial, AccountFlag Feature)> ShowHowToPlay = new("ShowHowToPlay");
    public static readonly MenuMessage ClosePages = new("CloseActivePagedTutorial");
    public static readonly MenuMessage ShowAdventurersGuide = new("ShowAdventurersGuide");

    // For developers.

    public static readonly MenuMessage ReloadRoom = new("ReloadRoom");
    /// <summary>
    /// All four items are strings and TryRead compares only count and types, so items sent in the
    /// wrong order would be accepted unnoticed.
    /// </summary>
    public static readonly MenuMessage<(string Type, string Name, string Extension, string Data)> UploadBenchmark = new("UploadBenchmark");

    // What only menus and other rooms act on.

    public static readonly MenuMessage RestartGame = new("RestartGame");
    public static readonly MenuMessage SeeChatMessage = new("SeenChatMessage");
    public static readonly MenuMessage<bool> RefreshStoreLogo = new("RefreshStoreLogo");
    public static readonly MenuMessage HideCharacterPreview = new("HideCharacterPreview");
    public static readonly MenuMessage ShowCharacterPreview = new("ShowCharacterPreview");
}
