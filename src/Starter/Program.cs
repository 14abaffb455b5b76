using System.Diagnostics;
using Ostrevan.Starter;

var game = Path.Combine(AppContext.BaseDirectory, "game", "Ostrevan.exe");
if (!File.Exists(game))
{
    Desktop.Tell(MissingGame.Text);
    return 1;
}
using var program = Process.Start(game, args);
Desktop.LetComeToFront(program);
program.WaitForExit();
return program.ExitCode;
