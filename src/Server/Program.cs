using Ostrevan.Server.Net;
using Reltor;

PlainCulture.Use();
if (args is not [var dataFolder])
{
    Console.Error.WriteLine("The game starts its server itself. It takes the folder that the accounts are kept in.");
    return 1;
}
// The game reads it so, whatever a terminal of this computer would.
await using var answer = new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true };
await ServerProcess.RunAsync(dataFolder, answer);
return 0;
