namespace Vuro.ToolKit.StorageServices;

/// <summary>Where the object store is and how it is entered; remote values may change all of it at any time.</summary>
public interface IOvhAccountProvider
{
    string Account { get; }

    /// <summary>The address of the account's top folder, with a slash at the end.</summary>
    string PrimaryEndpoint { get; }

    /// <summary>The token to send, or none.</summary>
    string? StorageToken { get; }
}
