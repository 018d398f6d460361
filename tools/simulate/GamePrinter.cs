/*
 * Prints a game as text in aligned columns: the choices made, each board with its lands, the
 * decks, then the spirits. Long lists go through PrintList, which wraps them, and single values
 * through PrintLine. The Describe methods turn cards, track nodes and pieces into words, and
 * StoryTeller borrows DescribePieces for its own lands.
 */
using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Model;

namespace Quillmarsh.Emberveil.Simulate;

/// <summary>Writes the position of a game for people to read.</summary>
internal sealed class GamePrinter(Game game, TextWriter output)
{
    /// <summary>
    /// Texts start behind 18 characters in both printing methods: PrintLine adds two blanks after
    /// the padded label, PrintList puts them in front.
    /// </summary>
    private const int LabelWidth = 16;
    private const int LineWidth = 140;

    public void Print()
    {
        PrintChoices();
        PrintIsland();
        PrintDecks();

        foreach (var spirit in game.Spirits)
            PrintSpirit(spirit);
    }

    private void PrintChoices()
    {
        PrintLine("Seed", $"{game.RandomSeed}");
        PrintLine("Boards", game.Island.IslandBoards.ToCommaList(selectPredicate: b => b.ShortTitle!));

        // CreateGame passes no layout for thematic boards; a missing or empty one gets no line.
        if (game.Island.BoardLayout is { Count: > 0 } layout)
            PrintLine("Joined sides", layout.ToCommaList(selectPredicate: p => $"{p.First}-{p.Second}"));

        if (game.Adversary is { } adversary)
            PrintLine("Adversary", adversary.Title + (adversary.Level is { } level ? $", level {level}" : ""));

        if (game.Scenario is { } scenario)
            PrintLine("Scenario", scenario.Title);

        PrintLine("Blight card", $"{game.BlightCard.Title}, {game.BlightCard.BlightLocation.NumberOfPieces} blight");
        PrintLine("Fear", $"terror level {game.TerrorLevel}, a fear card costs {game.FearRequiredForFearCard}");
    }

    private void PrintIsland()
    {
        foreach (var board in game.Island.IslandBoards)
        {
            PrintHeading($"Board {board.ShortTitle}");

            foreach (var land in board.Lands)
            {
                // Searches the lands of all boards, since a land can touch one across the edge of
                // its board.
                var neighbours = game.Island.IslandBoards.SelectMany(b => b.Lands).Where(l => game.Island.AreAdjacent(land, l));
                string touches = neighbours.ToCommaList(selectPredicate: GetName);
                // The widths are minimums, so a longer list of neighbours pushes the pieces to the
                // right. Trimming removes the padding that is left over when a land has no pieces.
                output.WriteLine($"  {GetName(land),-5}{land.LandType,-10}next to {touches,-36} {DescribePieces(land)}".TrimEnd());
            }
        }
    }

    private void PrintDecks()
    {
        PrintHeading("Decks, from the top");
        PrintList("Invader slots", game.InvaderCardSlots.Select(s => s.Title));
        PrintDeck("Invader cards", game.ExploreSlot);
        PrintDeck("Fear cards", game.FearDeck);
        PrintDeck("Minor powers", game.MinorPowerDeck);
        PrintDeck("Major powers", game.MajorPowerDeck);
    }

    private void PrintSpirit(Spirit spirit)
    {
        PrintHeading($"{spirit.Title}, board {spirit.StartingIslandBoard?.ShortTitle}");
        PrintList("Hand", spirit.Hand.Cards.Select(DescribeCard));

        // The data list the whole energy track first, then the card plays.
        PrintList("Presence track", spirit.PresenceTrackNodes.Select(DescribeNode));
    }

    private void PrintHeading(string heading)
    {
        output.WriteLine();
        output.WriteLine(heading);
    }

    private void PrintLine(string label, string? text) => output.WriteLine($"{label,-LabelWidth}  {text}");

    /// <summary>
    /// The top card is the last one in the location, so the order is reversed for reading.
    /// </summary>
    private void PrintDeck(string label, Location deck) => PrintList(label, deck.Cards.Reverse().Select(DescribeCard));

    /// <summary>Breaks long lists between two items.</summary>
    private void PrintList(string label, IEnumerable<string?> items)
    {
        string line = $"  {label,-LabelWidth}";

        foreach (string? item in items)
        {
            // A null item has no length, which makes the comparison false, so it never breaks the
            // line.
            if (line.Length + item?.Length > LineWidth)
            {
                output.WriteLine(line.TrimEnd());
                // As wide as the two blanks and the label, so that items line up with those above.
                line = new string(' ', LabelWidth + 2);
            }

            line += item + ", ";
        }

        // Removes the separator after the last item; an empty list leaves the label alone.
        output.WriteLine(line.TrimEnd(' ', ','));
    }

    private static string DescribeCard(Card card) => card is PowerCard power ? $"{power.Title} ({power.EnergyCost})" : card.Title!;

    /// <summary>A presence still covers the nodes in brackets.</summary>
    private static string DescribeNode(PresenceTrackNode node)
    {
        string elements = node.ElementTypes.ToCommaList();
        string text = node.TrackNodeType switch
        {
            TrackNodeType.EnergyPerTurn => $"{node.Number} energy",
            TrackNodeType.CardPlaysPerTurn => $"{node.Number} plays",
            TrackNodeType.CardPlaysPerTurnAndReclaimOne => $"{node.Number} plays + reclaim one",
            TrackNodeType.ReclaimCards => $"reclaim {node.Number}",
            _ => elements.Length > 0 ? "" : "any element",
        };
        // When one of the two is empty, joining them gives the other. A node with number 3 for
        // energy and some elements reads "3 energy + " and then the elements.
        text = text.Length > 0 && elements.Length > 0 ? $"{text} + {elements}" : text + elements;
        return node.NumberOfPieces > 0 ? $"[{text}]" : text;
    }

    private static string GetName(Land land) => land.OwnerBoard.ShortTitle + land.LandNumber;

    public static string DescribePieces(Land land) =>
        land.Pieces.GroupBy(DescribeKind).ToCommaList(selectPredicate: kind => $"{kind.Count()} {kind.Key}");

    /// <summary>
    /// This text is also the key by which DescribePieces groups, so pieces are counted together
    /// only when their texts agree. Two pieces of one type, one with its maximum health changed to
    /// 3, give two entries, the second marked "(3 health)".
    /// </summary>
    private static string DescribeKind(Piece piece) => piece switch
    {
        IslandPiece islandPiece => $"{islandPiece.IslandPieceType}{(islandPiece.MaxHealth != islandPiece.NormalMaxHealth ? $" ({islandPiece.MaxHealth} health)" : "")}",
        Token token => $"{token.TokenType}",
        _ => $"{piece.PieceType}",
    };
}
