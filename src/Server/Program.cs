using Ostrevan.Server.Net;
using Reltor;

PlainCulture.Use();
if (args is not [var dataFolder])
{
    Console.Error.WriteLine("The game starts its server itself. It takes the folder that the accounts are kept in.");
    return 1;
}
await ServerProcess.RunAsync(dataFolder, Console.Out);
return 0;
