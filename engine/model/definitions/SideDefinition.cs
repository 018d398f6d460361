/*
 * Ties a stretch of one side of a board, given by two marks, to the land that lies along it.
 * IslandBoardDefinition loads these entries under its "sides" key.
 */
using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>The land that touches one side of a board from a start mark to an end mark.</summary>
public class SideDefinition : BaseDefinition
{
    public SideDefinition()
    {
    }

    public SideDefinition(JsonElement jsonObject)
        : base(jsonObject, requireIdentifier: false)
    {
    }

    public override string? JSONFilename => null;
    public override string? JSONBaseObjectName => null;

    public int SideNumber { get; private set; }
    public int StartMark { get; private set; }

    /// <summary>Still belongs to the land.</summary>
    public int EndMark { get; private set; }
    public string? LandIdenifier { get; private set; }
    public string? BoardIdentifier { get; private set; }
    /// <summary>
    /// Put together anew at each reading; a null part shows as empty text.
    /// </summary>
    public string Title => $"Side {BoardIdentifier}-{SideNumber}-{LandIdenifier}";

    public override void LoadJSON(JsonElement jsonObject)
    {
        BoardIdentifier = GetString(jsonObject, "boardIdentifier");
        SideNumber = RequireInteger(jsonObject, "number");
        // Needs the two lines above, as it joins their values: board "A" and side 2 give "A2". The
        // land isn't part of it, so entries for several lands on one side share an identifier,
        // while Title tells them apart.
        SetIdentifier($"{BoardIdentifier}{SideNumber}");
        StartMark = RequireInteger(jsonObject, "startMark");
        EndMark = RequireInteger(jsonObject, "endMark");
        LandIdenifier = GetString(jsonObject, "landIdentifier");
    }
}
