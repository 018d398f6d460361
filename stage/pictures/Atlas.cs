namespace Quillmarsh.Stage;

/// <summary>A set of pictures under one name: those registered as "name[picture]" and those in the folder of this name.</summary>
public sealed class Atlas
{
    private readonly AssetStore _store;

    internal Atlas(AssetStore store, string name) => (_store, Name) = (store, name);

    public string Name { get; }

    /// <summary>None when missing.</summary>
    public Sprite? this[string name]
    {
        get
        {
            string address = Name + "[" + name + "]";

            if (_store.Exists(address))
                return _store.Sprite(address);

            _store.ReportMissing(address);
            return null;
        }
    }
}
