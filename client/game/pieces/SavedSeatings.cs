/*
 * Turns the seatings of all lands into JSON and back. Write stores the scale under "s", the badges
 * under "b" and the places of the pieces under "p"; the private Read relies on the same keys and
 * the same order within the arrays, so both must change together.
 */
using System.Globalization;
using System.Numerics;
using System.Text.Json.Nodes;
using Quillmarsh.Stage;

namespace Quillmarsh.Emberveil.View;

/// <summary>How the pieces of a solid island stand, as text in the saved game: whoever goes on with it finds them where they were.</summary>
internal static class SavedSeatings
{
    public static string Write(IReadOnlyDictionary<string, PieceOrder.Seating> seatings)
    {
        var lands = new JsonObject();

        foreach (var (land, seating) in seatings)
        {
            // A land without pieces gets no entry, so after reading its key is missing rather than
            // mapped to an empty seating.
            if (seating.Places.Count == 0)
                continue;

            var pieces = new JsonObject();

            foreach (var (piece, place) in seating.Places)
                pieces[piece] = new JsonArray(Round(place.X), Round(place.Y));

            var (number, defence, effects) = seating.Badges;
            lands[land] = new JsonObject { ["s"] = Round(seating.Scale), ["b"] = new JsonArray(number, defence, effects), ["p"] = pieces };
        }

        return lands.ToJsonString();
    }

    /// <summary>What can't be read is left out: then the pieces find places of their own.</summary>
    public static Dictionary<string, PieceOrder.Seating> Read(string? text)
    {
        var seatings = new Dictionary<string, PieceOrder.Seating>();

        if (string.IsNullOrEmpty(text))
            return seatings;

        // All or nothing: one bad land also discards those read before it. A missing key shows up
        // as a NullReferenceException, since the exclamation marks check nothing at run time.
        try
        {
            foreach (var (land, seating) in JsonNode.Parse(text)!.AsObject())
                seatings[land] = Read(seating!);
        }
        catch (Exception failure) when (failure is System.Text.Json.JsonException or InvalidOperationException or FormatException or ArgumentException or NullReferenceException)
        {
            Log.Warning($"The places of the pieces could not be read: {failure.Message}");
            seatings.Clear();
        }

        return seatings;
    }

    private static PieceOrder.Seating Read(JsonNode seating)
    {
        var badges = seating["b"]!;
        return new(
            seating["p"]!.AsObject().ToDictionary(static piece => piece.Key, static piece => new Vector2(piece.Value![0]!.GetValue<float>(), piece.Value[1]!.GetValue<float>())),
            seating["s"]!.GetValue<float>(),
            (badges[0]!.GetValue<bool>(), badges[1]!.GetValue<bool>(), badges[2]!.GetValue<int>()));
    }

    /// <summary>
    /// Keeps three decimals at most, so 1.23456 becomes 1.235 and the text stays short. The
    /// invariant culture prevents a decimal comma, whatever the player's system uses.
    /// </summary>
    private static float Round(float value) => float.Parse(value.ToString("0.###", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
}
