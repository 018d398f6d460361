using Quillmarsh.Emberveil.Engine;
using Quillmarsh.Emberveil.Engine.Controller;

namespace Quillmarsh.Emberveil.Tests.Engine;

// Cards and powers, whoever holds them.
internal sealed partial class TestTable
{
    private static readonly Dictionary<char, ElementType> Elements =
        Constants.AllElementTypes.ToDictionary(element => element == ElementType.Animal ? 'N' : $"{element}"[0]);

    /// <summary>"3W S" is three Water and a Sun; Animal is N. "all" is plenty of everything.</summary>
    public static Dictionary<ElementType, int> ReadElements(string elements)
    {
        var counts = Constants.AllElementTypes.ToDictionary(element => element, _ => elements == "all" ? 9 : 0);

        foreach (var (count, letter) in Notation.Read(elements == "all" ? "" : elements))
            counts[Elements[letter[0]]] = count;

        return counts;
    }

    /// <summary>The card is in play now. Without a spirit it belongs to the one that has it, or to the first.</summary>
    public PowerCardController Play(string card, SpiritController? spirit = null)
    {
        var played = Rules.FindPowerCardController(card) ?? throw new ArgumentException($"{card} is not in this game.", nameof(card));
        spirit ??= played.OwnerSpiritController ?? Spirit;
        spirit.PlayArea.Location.AddCard(played.Card);
        played.PowerCard!.SetOwnerSpirit(spirit.Spirit);
        return played;
    }

    /// <summary>An innate power of a spirit at the table, or that of a card, which is then played.</summary>
    public PowerController FindPower(string name) =>
        Rules.SpiritControllers.SelectMany(spirit => spirit.InnatePowerControllers).FirstOrDefault(power => power.Identifier == name) ?? Play(name).PowerController;

    /// <summary>For the elements see <see cref="ReadElements"/>.</summary>
    public UsePowerAction Use(string power, PowerTargetController target, string elements = "") => Use(FindPower(power), target, elements);

    public UsePowerAction Use(PowerController power, PowerTargetController target, string elements = "") =>
        Do(Rules.UsePower(null, power.OwnerSpiritController, power, target, ReadElements(elements), null, shouldSpendEnergy: true, null));

    /// <summary>
    /// Uses a power on a land, or without one on the spirit itself, and tells all that has come of it, like "A2:T, A4:C', fear 2, defend A4:3, energy 1".
    /// </summary>
    public string TryOut(string power, string land, string elements = "")
    {
        var used = FindPower(power);
        var user = used.OwnerSpiritController!;
        Use(used, land == "" ? user : this[land], elements);

        string[] results =
        [
            Look(),
            FearMade == 0 ? "" : $"fear {FearMade}",
            Defence == "" ? "" : $"defend {Defence}",
            user.Energy == 0 ? "" : $"energy {user.Energy}",
        ];
        return string.Join(", ", results.Where(result => result != ""));
    }
}
