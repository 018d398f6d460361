using System.Text.Json;

namespace Quillmarsh.Emberveil.Engine.Model.Definitions;

/// <summary>One level of an adversary; its changes come on top of those of the levels below.</summary>
public class AdversaryLevelDefinition : GameModifierDefinition
{
    public override string? JSONFilename => null;
    public override string? JSONBaseObjectName => null;

    public int LevelNumber { get; private set; }

    /// <summary>How many fear cards the deck holds for terror level I; likewise for II and III.</summary>
    public int StageIFearCards { get; private set; }
    public int StageIIFearCards { get; private set; }
    public int StageIIIFearCards { get; private set; }
    public string GameEffectTitle { get; private set; } = "";
    public string GameEffectBody { get; private set; } = "";

    /// <summary>A last sentence of the effect that holds only below another level.</summary>
    public string? GameEffectLimit { get; private set; }
    public int? GameEffectLimitEndsAtLevel { get; private set; }
    public int Difficulty { get; private set; }

    public override void LoadJSON(JsonElement jsonObject)
    {
        LevelNumber = RequireInteger(jsonObject, "levelNumber");
        LoadFearCards(RequireString(jsonObject, "fearCards"));
        GameEffectTitle = RequireString(jsonObject, "gameEffectTitle");
        GameEffectBody = RequireString(jsonObject, "gameEffectBody");
        GameEffectLimit = GetString(jsonObject, "gameEffectLimit");
        GameEffectLimitEndsAtLevel = GetInteger(jsonObject, "gameEffectLimitEndsAtLevel");
        Difficulty = RequireInteger(jsonObject, "difficulty");
        base.LoadJSON(jsonObject);
    }

    private void LoadFearCards(string fearCards)
    {
        string[] counts = fearCards.Split('/');

        if (counts.Length < 3)
            throw new InvalidDataException($"Level {LevelNumber} of an adversary has the fear cards \"{fearCards}\"; it needs three numbers, like 3/4/3.");

        StageIFearCards = counts[0].ToInt();
        StageIIFearCards = counts[1].ToInt();
        StageIIIFearCards = counts[2].ToInt();
    }
}
