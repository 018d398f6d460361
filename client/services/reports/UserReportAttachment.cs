namespace Quillmarsh.Emberveil.View;

/// <summary>A file that goes with a problem report.</summary>
/// <param name="Name">For whoever reads the report.</param>
/// <param name="FileName">Without a folder.</param>
/// <param name="ContentType">As on the web.</param>
/// <param name="Data">All of it.</param>
public sealed record UserReportAttachment(string Name, string FileName, string ContentType, byte[] Data);
