using Ostrevan.Server.Storage;

namespace Ostrevan.Client.Tests.Server;

public sealed class PatientFileTests : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("held");

    public void Dispose() => folder.Delete(recursive: true);

    /// <summary>As a virus scanner does it.</summary>
    [Theory]
    [InlineData("fresh")]
    [InlineData("old")]
    public void AFileThatIsHeldForAMomentIsReplacedAfterwards(string held)
    {
        Assert.SkipUnless(OperatingSystem.IsWindows(), "Elsewhere a file is moved whoever reads it.");
        var fresh = Write("fresh");
        var old = Write("old");
        var reader = File.OpenRead(Path.Combine(folder.FullName, held));

        PatientFile.Move(fresh, old, wait: reader.Dispose);

        Assert.Equal("fresh", File.ReadAllText(old));
        using (File.OpenRead(old)) Assert.Throws<IOException>(() => PatientFile.Delete(old, wait: () => { }));
    }

    string Write(string name)
    {
        var path = Path.Combine(folder.FullName, name);
        File.WriteAllText(path, name);
        return path;
    }
}
