using System.Text.Json;
using Quillmarsh.Emberveil.Engine;

namespace Quillmarsh.Emberveil.Tests.Engine;

// Cards of all kinds, adversaries among them.
internal sealed partial class ContentChecker
{
    // Players have collected these for two achievements: there may be more, but none may go.
    private const int LeastBasePowers = 102;
    private const int LeastBaseElementOptions = 64;

    private void CheckPowerCards()
    {
        var decks = new (string Type, string Expansion, IEnumerable<string> Identifiers)[]
        {
            ("Major", "", Constants.AvailableMajorPowerCardIdentifiers),
            ("Major", "MireAndMoth", Constants.AvailableMireAndMothMajorPowerCardIdentifiers),
            ("Minor", "", Constants.AvailableMinorPowerCardIdentifiers),
            ("Minor", "MireAndMoth", Constants.AvailableMireAndMothMinorPowerCardIdentifiers),
        };

        foreach (var card in _rows["PowerCardList"])
        {
            void Report(string problem) => this.Report("PowerCardList", Identifier(card), problem);
            CheckTarget(card, Report);

            if (!Texts(card, "body").Any())
                Report("the card has no text");

            foreach (var (type, expansion, _) in decks.Where(deck => deck.Identifiers.Contains(Identifier(card))))
            {
                if (Text(card, "powerType") != type || Text(card, "expansion") != expansion)
                    Report($"should be a {type} power, expansion '{expansion}'");
            }
        }
    }

    /// <summary>Without a range a land power reaches the whole island; with one, a spirit power reaches nobody.</summary>
    private static void CheckTarget(JsonElement power, Action<string> report)
    {
        bool targetsSpirit = Text(power, "targetType") is nameof(TargetType.AnySpirit) or nameof(TargetType.AnotherSpirit) or nameof(TargetType.You);

        if (targetsSpirit == power.TryGetProperty("rangeDistance", out _))
            report(targetsSpirit ? "a power on spirits must not have a range" : "a power on lands needs rangeDistance");
    }

    private void CheckAchievementTotals()
    {
        var powers = _rows["SpiritList"].Where(spirit => Text(spirit, "expansion") == "").SelectMany(spirit => Rows(spirit, "innatePowers"))
            .Concat(_rows["PowerCardList"].Where(card => Text(card, "expansion") == "")).ToList();
        int options = powers.Sum(power => Rows(power, "elementOptions").Count());

        if (powers.Count < LeastBasePowers || options < LeastBaseElementOptions)
        {
            _problems.Add($"SpiritList.txt, PowerCardList.txt: {powers.Count} powers with {options} element options in the base game, "
                + $"there were {LeastBasePowers} and {LeastBaseElementOptions}, which players have collected");
        }
    }

    private void CheckOtherCards()
    {
        foreach (var card in _rows["InvaderCardList"])
        {
            // The picture of the card is found by this name, too.
            if (string.Concat(Texts(card, "landTypes")) + Number(card, "stage") != Identifier(card))
                Report("InvaderCardList", Identifier(card), "landTypes and stage should make up the identifier");
        }

        foreach (var card in _rows["TerrorLevelCardList"])
        {
            // A level without conditions would be won at once.
            if (Texts(card, "victoryConditions").Any() == (Identifier(card) == "TerrorVictory"))
                Report("TerrorLevelCardList", Identifier(card), "only the last card has no victoryConditions");
        }

        string[] blightedKeys = ["blightedIslandNumberPerPlayer", "blightedIslandBody", "blightedIslandEffectTitle", "blightedIslandEffectBody"];

        foreach (var card in _rows["BlightCardList"])
        {
            int expected = Identifier(card) == Constants.NoBlightCardIdentifier ? 0 : blightedKeys.Length;

            if (blightedKeys.Count(key => card.TryGetProperty(key, out _)) != expected)
                Report("BlightCardList", Identifier(card), "every card but the one without an effect needs its whole blighted side");
        }
    }

    private void CheckAdversaries()
    {
        string[] slotKeys = ["addInvaderSlotIdentifier", "addInvaderSlotTitle", "addInvaderSlotLeftOfPosition"];

        foreach (var adversary in _rows["AdversaryList"])
        {
            foreach (var (index, level) in Rows(adversary, "levels").Index())
            {
                void Report(string problem) => this.Report("AdversaryList", Identifier(adversary), $"level {index + 1}: {problem}");

                if (Number(level, "levelNumber") != index + 1)
                    Report("levelNumber should be the place in the list");

                if (slotKeys.Count(key => level.TryGetProperty(key, out _)) is not 0 and not 3)
                    Report("an invader slot needs identifier, title and position");

                if (Text(level, "fearCards").Split('/').Sum(int.Parse) > Constants.AvailableFearCardIdentifiers.Count)
                    Report("fearCards asks for more cards than the base game has");
            }
        }
    }
}
