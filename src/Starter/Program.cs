using System.ComponentModel;
using System.Diagnostics;
using Ostrevan.Starter;

var game = Path.Combine(AppContext.BaseDirectory, "game", "Ostrevan.exe");
if (!File.Exists(game))
{
    // Whoever starts it inside of the archive has no folder either.
    Desktop.Tell(Directory.Exists(Path.GetDirectoryName(game)) ? MissingGame.TextWithout(game) : MissingGame.Text);
    return 1;
}
try
{
    using var program = Process.Start(game, args);
    Desktop.LetComeToFront(program);
    program.WaitForExit();
    return program.ExitCode;
}
catch (Win32Exception refusal)
{
    // What Windows says is in the player's language; the exception puts English before it.
    var reason = new Win32Exception(refusal.NativeErrorCode).Message.Replace("%1", Path.GetFileName(game));
    Desktop.Tell($"{game}\n\n{reason}");
    return 1;
}
