namespace Quillmarsh.Emberveil.View;

/// <summary>One line of the table of statistics.</summary>
/// <param name="Title">Says what is counted.</param>
/// <param name="Values">One for each column after the title.</param>
/// <param name="Picture">None for what the content doesn't know any more.</param>
public readonly record struct StatisticsRow(string Title, IReadOnlyList<string> Values, string? Picture = null);
