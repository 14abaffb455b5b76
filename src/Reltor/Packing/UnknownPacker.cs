namespace Reltor;

/// <summary>Stands for a type that does not travel.</summary>
sealed class UnknownPacker<T>(string message) : Packer<T>
{
    public override void Write(Blob blob, T value)
    {
        // What is declared as an interface or a plain object travels by its own class.
        if (value!.GetType() == typeof(T)) throw new BlobException(message);
        For(value.GetType()).WriteObject(blob, value);
    }

    public override T Read(Blob blob) => throw new BlobException(message);
}
