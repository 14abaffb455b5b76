namespace Reltor;

/// <summary>What is left out takes no byte, not even to say so.</summary>
sealed class OptionalPacker<T> : Packer<Optional<T>> where T : class
{
    readonly Packer<T> packer = For<T>();

    public override void Write(Blob blob, Optional<T> value)
    {
        if (value.Value is { } present) packer.Write(blob, present);
    }

    public override Optional<T> Read(Blob blob) => blob.GetOffset() < blob.GetSize() ? packer.Read(blob) : null;
}
