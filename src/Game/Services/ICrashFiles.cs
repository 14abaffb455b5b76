namespace Ostrevan;

/// <summary>Keeps what helps to find out why a game broke off.</summary>
public interface ICrashFiles
{
    /// <summary>Never fails: the report of a fault must not be replaced by another fault.</summary>
    void Write(string fileName, ReadOnlySpan<byte> content);
}

/// <summary>Writes into the folder for the program's own data.</summary>
public sealed class DataFolderCrashFiles : ICrashFiles
{
    public void Write(string fileName, ReadOnlySpan<byte> content)
    {
        try
        {
            var folder = Path.Combine(
                Environment.GetFolderPath(
                    Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
                "Ostrevan");
            Directory.CreateDirectory(folder);
            File.WriteAllBytes(Path.Combine(folder, fileName), content);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Debug.LogException(exception);
        }
    }
}
