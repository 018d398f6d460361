namespace Quillmarsh.Emberveil.View;

/// <summary>What a player tells about a problem, with everything that helps to see it again.</summary>
public sealed class UserReport
{
    public string Identifier { get; init; } = "";

    /// <summary>Of the service that takes it.</summary>
    public string ProjectIdentifier { get; init; } = "";
    public string Summary { get; set; } = "";

    /// <summary>Named texts, such as the player's description.</summary>
    public List<(string Name, string Value)> Fields { get; } = [];

    /// <summary>By these reports can be sorted.</summary>
    public List<(string Name, string Value)> Dimensions { get; } = [];

    /// <summary>About the machine.</summary>
    public List<(string Name, string Value)> DeviceMetadata { get; } = [];
    public List<UserReportAttachment> Attachments { get; } = [];

    /// <summary>Of the whole screen.</summary>
    public List<byte[]> Screenshots { get; } = [];

    /// <summary>A small picture, in Base64.</summary>
    public string Thumbnail { get; set; } = "";
}
