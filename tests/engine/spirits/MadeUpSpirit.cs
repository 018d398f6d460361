/*
 * Builds a JSON definition of a spirit from a template and a short growth text, registers it, and
 * then opens a table that asks for that spirit by name. The definition goes into the shared cache
 * before the table is made, and after that the position, phase and discard are set. Growth passes
 * through WriteOption, which turns each option into a JSON object.
 */
using System.Text.Json;
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model.Definitions;

namespace Quillmarsh.Emberveil.Tests.Engine.Spirits;

/// <summary>
/// Seats a spirit with made-up growth at the table. Growth is written like "AddPresence 1, GainEnergy 2 | GainPowerCard": groups and
/// their options, an element last. The spirit is about to grow. It has 1 energy and 1 card play a turn, 3 discarded cards and a presence in
/// land 4 of each board.
/// </summary>
internal static class MadeUpSpirit
{
    /// <summary>
    /// The words in capitals are filled in by CreateTable. ALWAYS follows the bracket without a
    /// comma, so its text must bring its own or be empty.
    /// </summary>
    private const string Row = """
        {
          "identifier": "Sapling", "title": "Sapling", "shortTitle": "Sapling", "complexity": "Low",
          "numberOfGrowthGroupsToUse": GROUPS, "growthGroupCosts": [COSTS], "growthOptions": [GROWTH] ALWAYS,
          "presenceTrackNodes": [
            {"identifier": "SaplingEnergy1", "trackNodeType": "EnergyPerTurn", "number": 1, "nextNodeIdentifiers": ["SaplingEnergy2"]},
            {"identifier": "SaplingEnergy2", "trackNodeType": "Element", "elementTypes": ["Fire"], "requiredNodeIdentifiers": ["SaplingEnergy1"]},
            {"identifier": "SaplingEnergy3", "trackNodeType": "EnergyPerTurn", "number": 5, "requiredNodeIdentifiers": ["SaplingEnergy2"]},
            {"identifier": "SaplingPlays1", "trackNodeType": "CardPlaysPerTurn", "number": 1},
            {"identifier": "SaplingPlays2", "trackNodeType": "CardPlaysPerTurn", "number": 2, "requiredNodeIdentifiers": ["SaplingPlays1"]},
            {"identifier": "SaplingPlays3", "trackNodeType": "CardPlaysPerTurn", "number": 4, "requiredNodeIdentifiers": ["SaplingPlays2", "SaplingEnergy2"]}
          ],
          "innatePowers": [], "specialRules": [], "uniquePowerCardIdentifiers": [],
          "complexityValue": 1, "offense": 1, "control": 1, "fear": 1, "defense": 1, "utility": 1, "artistName": "A"
        }
        """;

    public static TestTable CreateTable(string growth, string always = "", string costs = "", int groups = 1, string boards = "A")
    {
        // "AddPresence 1, GainEnergy 2 | GainPowerCard" becomes two arrays, the first with two
        // objects and the second with one. Costs go in as they are, so they must already be JSON
        // numbers with commas between them.
        string row = Row
            .Replace("GROUPS", $"{groups}")
            .Replace("COSTS", costs)
            .Replace("GROWTH", string.Join(',', growth.Split('|').Select(group => $"[{string.Join(',', group.Split(',').Select(WriteOption))}]")))
            .Replace("ALWAYS", always == "" ? "" : $", \"alwaysGrowthOption\": {WriteOption(always)}");
        DefinitionCache.AddDefinition(BaseDefinition.CreateDefinition<SpiritDefinition>(JsonElement.Parse(row)));

        // Boards "A B" give "A4:P, B4:P".
        var table = new TestTable(boards, "Sapling").Put(string.Join(", ", boards.Split(' ').Select(board => $"{board}4:P")));
        var spirit = table.Game.Spirits[0];
        table.SetState(StateType.SpiritPhase);
        spirit.SetSpiritPhaseStatus(SpiritPhaseStatus.Grow);
        // The list fixes the three cards before AddCards runs, so changes to the deck cannot
        // disturb the enumeration.
        spirit.Discard.AddCards(table.Game.MinorPowerDeck.Cards.Take(3).ToList());
        return table;
    }

    private static string WriteOption(string option)
    {
        // Blanks left over from splitting at commas and bars are dropped here. An empty option has
        // no first part and throws below.
        string[] parts = option.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        string number = parts.Length > 1 ? $", \"number\": {parts[1]}" : "";
        // An element is read from the third place, so a number must stand before it.
        string element = parts.Length > 2 ? $", \"elementType\": \"{parts[2]}\"" : "";
        return $"{{\"growthType\": \"{parts[0]}\"{number}{element}}}";
    }
}
