#include "avatar/input/PlayDevice.h"
#include "core/text/CatalogueTexts.h"
#include "core/text/LocalisationFixture.h"
#include "engine/base/Regex.h"
#include "engine/base/Utf.h"
#include "server/web/Catalogue.h"
#include "web/records/SharedRules.h"

#include <fstream>
#include <ranges>
#include <set>

using Keys = std::set<std::string>;
using Texts = std::map<std::string, std::string>; ///< by key

static constexpr std::array TRANSLATED = {"locale_cn", "locale_zh", "locale_po", "locale_es", "locale_ar"};
static const std::string LANGUAGE_NAME = "global.language.";

/// The fields of each line of a shipped locale file, by the key before them.
static std::map<std::string, std::vector<std::string>> ReadLocale(const std::string& locale)
{
    std::map<std::string, std::vector<std::string>> lines;
    std::ifstream file("assets/texts/Locale/" + locale + ".txt");
    for (std::string line; std::getline(file, line);)
    {
        if (line.empty() || line[0] == '#')
            continue;
        std::vector<std::string> fields;
        for (const auto field : std::views::split(line, std::string_view("==")))
            fields.emplace_back(field.begin(), field.end());
        EXPECT_TRUE(lines.emplace(fields[0], std::vector(fields.begin() + 1, fields.end())).second)
            << locale << " has " << fields[0] << " twice";
    }
    return lines;
}

/// All stretches of a text that match.
static std::multiset<std::string> FindAll(const Regex& pattern, std::string_view text)
{
    std::multiset<std::string> stretches;
    while (const auto found = pattern.Find(text))
    {
        stretches.emplace(*found);
        text.remove_prefix(found->end() - text.begin());
    }
    return stretches;
}

/// What matches in the files below a folder that have one of some endings.
static Keys FindInFiles(const Regex& pattern, const char* folder, const Keys& endings)
{
    Keys found;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (endings.contains(entry.path().extension()))
        {
            std::ifstream file(entry.path());
            for (std::string line; std::getline(file, line);)
                found.merge(FindAll(pattern, line));
        }
    return found;
}

/// The locale files that ship, beside the code and the data that ask for their texts.
class LocalesTest : public LocalisationFixture
{
protected:
    LocalesTest()
    {
        for (const auto& [key, fields] : ReadLocale("locale_en"))
            m_English[key] = fields.at(0);
    }

    /// The keys that stand whole in code or data: dotted words that begin as some English key does.
    Keys WrittenKeys() const
    {
        Keys areas;
        for (const auto& [key, text] : m_English)
            areas.insert(key.substr(0, key.find('.')));
        std::string anyArea;
        for (const auto& area : areas)
            anyArea += (anyArea.empty() ? "" : "|") + area;

        const auto key = "(" + anyArea + R"()(\.\w+)+\b(?<!_))"; // a prefix ends in a dot or an underscore
        auto keys = FindInFiles(Regex(R"((?<="))" + key + R"((?="))"), "src", {".h", ".cpp"});
        keys.merge(FindInFiles(Regex(R"((?<![\w./]))" + key), "assets", {".yaml"}));
        return keys;
    }

    /// The keys that the code puts together.
    Keys ComposedKeys() const
    {
        Keys keys{LANGUAGE_NAME + "locale_en"};
        for (const auto* const locale : TRANSLATED)
            keys.insert(LANGUAGE_NAME + locale);
        for (const auto& map : m_Catalogue.Maps)
            keys.insert("global.map." + ToLower(*map->Name));
        for (const auto device : {PlayDevice::Keys, PlayDevice::Gamepad})
            keys.insert("hint.range." + ToLower(EnumName(device)));
        for (int star = 1; star <= SharedRules::MISSION_STARS; ++star)
            keys.insert(Format("mission.stars.{0}", star));
        for (const auto& weapon : m_Catalogue.Weapons)
            if (weapon->AppearsInInventory && !weapon->Type->ends_with("rifle")) // those have keys that stand whole
                keys.insert(CatalogueTexts::NameKey(*weapon->Type));
        return keys;
    }

    /// The English of the game and of the catalogue, but for the languages' own names.
    Texts ToTranslate() const
    {
        auto texts = m_English;
        std::erase_if(texts, [](const auto& text) { return text.first.starts_with(LANGUAGE_NAME); });

        const auto addNames = [&](const auto& records) {
            for (const auto& record : records)
                texts[CatalogueTexts::NameKey(*record->Name)] = *record->Name;
        };
        const auto addDescribed = [&](const auto& records) {
            addNames(records);
            for (const auto& record : records)
                if (record->Description)
                    texts[CatalogueTexts::DescriptionKey(*record->Name)] = *record->Description;
        };
        addDescribed(m_Catalogue.Characters);
        addDescribed(m_Catalogue.Weapons);
        addDescribed(m_Catalogue.Kits);
        addNames(m_Catalogue.CharacterSkins);
        addNames(m_Catalogue.WeaponSkins);
        addNames(m_Catalogue.Crates);
        addNames(m_Catalogue.ThoriumPacks);
        addNames(m_Catalogue.Pickups);
        return texts;
    }

    const GameCatalogue m_Catalogue = ReadCatalogue("server/catalogue", "assets/maps");
    Texts m_English;
};

TEST_F(LocalesTest, EachKeyInUseHasItsTextInEveryLanguageAndNoOtherHas)
{
    auto used = WrittenKeys();
    used.merge(ComposedKeys());
    for (const auto& key : used)
        EXPECT_TRUE(m_English.contains(key)) << "locale_en lacks " << key;
    for (const auto& [key, text] : m_English)
        EXPECT_TRUE(used.contains(key)) << "Nothing uses " << key;

    const Regex placeholder(R"(\{[^}]*\})");
    const auto originals = ToTranslate();
    for (const auto* const locale : TRANSLATED)
    {
        SCOPED_TRACE(locale);
        auto lines = ReadLocale(locale);
        for (const auto& [key, english] : originals)
        {
            const auto line = lines.extract(key);
            if (!line || line.mapped().size() != 2 || line.mapped()[0].empty())
            {
                ADD_FAILURE() << "There is no line " << key << "==<translation>==" << english;
                continue;
            }
            EXPECT_EQ(line.mapped()[1], english) << key << " is out of date";
            EXPECT_EQ(FindAll(placeholder, line.mapped()[0]), FindAll(placeholder, english)) << key;
        }
        for (const auto& [key, fields] : lines)
            ADD_FAILURE() << "Nothing uses " << key;
    }
}

TEST_F(LocalesTest, TheCatalogueReadsAsTheServerHasItUnlessItIsTranslated)
{
    Resources::AddFolder("assets");
    m_Manager->Load("locale_es");
    EXPECT_EQ(CatalogueTexts::Name("Long Night"), "Noche Larga");
    EXPECT_EQ(CatalogueTexts::Description("Hammer", "Walls are a suggestion."), "Las paredes son solo una sugerencia.");
    EXPECT_EQ(CatalogueTexts::Name("Short Day"), "Short Day");
    EXPECT_EQ(CatalogueTexts::Description("Short Day", "New."), "New.");
    EXPECT_EQ(CatalogueTexts::Name({}), "");

    m_Manager->Load("locale_en");
    EXPECT_EQ(CatalogueTexts::Description("Hammer", "Rewritten."), "Rewritten.");
}
