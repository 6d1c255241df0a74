/*
 * Reads locale files into one table of texts by key and answers lookups from it. Load empties the
 * table, reads English and then lays the chosen locale over it; the second pass depends on the
 * first. Arabic shaping and the random letters both run through ChangeAround, which carries
 * placeholders past the change. Load and Randomize end with ForceLocalize, so that labels look
 * their texts up again.
 */
#include "core/text/LocalisationManager.h"

#include "core/util/ExtensionsCollection.h"
#include "engine/base/Arabic.h"
#include "engine/base/Random.h"
#include "engine/base/Regex.h"
#include "engine/base/Utf.h"
#include "engine/render/Texture.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Scenes.h"
#include "ui/widgets/VlLocalize.h"

/// What stands for a value that the game puts into a text.
static const std::string PLACEHOLDER = R"(\{[^}]*\}|<\*[^*]*\*>)";

/// A line of a locale file: `key==text`, or `key==translation==the English text that it was made from`.
struct TranslationElement
{
    std::string Key;
    std::string Translation;
    std::optional<std::string> TranslationOriginal;
};

static void LogBadLine(const std::string& line)
{
    std::string codes; // shows characters that can't be seen
    for (std::string_view rest = line; !rest.empty();)
        codes += Format(" {0}", TakeCharacter(rest));
    Log::Error("Localization error: " + line + ":" + codes);
}

static std::optional<TranslationElement> ParseLine(std::string line)
{
    static constexpr std::string_view SEPARATOR = "==";
    // Done after ParseText has split the lines, so a written `\n` puts a break inside a text
    // without ending its line.
    line = ReplaceAll(std::move(line), "\\n", "\n");

    const auto first = line.find(SEPARATOR);
    if (first == line.npos)
    {
        LogBadLine(line);
        return {};
    }
    const auto text = first + SEPARATOR.size();
    const auto second = line.find(SEPARATOR, text);
    // For `a==b==c` text is 3 and second is 4, so the translation is `b`. Without a second
    // separator second is npos, and the oversized count makes substr take the rest of the line.
    TranslationElement element{line.substr(0, first), line.substr(text, second - text), {}};
    if (second != line.npos)
        element.TranslationOriginal = line.substr(second + SEPARATOR.size());
    return element;
}

static std::vector<TranslationElement> ParseText(std::string_view text)
{
    std::vector<TranslationElement> elements;
    while (!text.empty())
    {
        const auto line = text.substr(0, text.find_first_of("\r\n"));
        // Takes off the line and one break character, but no more than is left, as on a last line
        // without a break. A `\r\n` pair leaves an empty line behind, which is skipped below.
        text.remove_prefix(std::min(line.size() + 1, text.size()));
        if (line.empty() || line[0] == '#')
            continue;
        if (auto element = ParseLine(std::string(line)))
            elements.push_back(std::move(*element));
    }
    return elements;
}

/// Changes a text except for the stretches that match; the change meets each of them as one character.
static std::string ChangeAround(const Regex& kept, std::string_view text, std::string (*change)(std::string_view))
{
    static constexpr char32_t MARKS = 0xE000; // these are no letters, and no text has them
    std::vector<std::pair<std::string, std::string_view>> marks;
    std::string marked;
    while (const auto found = kept.Find(text))
    {
        auto& [mark, stretch] = marks.emplace_back("", *found);
        AppendCharacter(mark, MARKS + marks.size());
        marked.append(text.begin(), found->begin()).append(mark);
        text.remove_prefix(found->end() - text.begin());
    }
    marked += text;

    auto changed = change(marked);
    // Each stretch has a mark of its own, so it is found again even where the change has moved it
    // or altered the length before it: `Hi {0}` goes through as `Hi ` and U+E001. The change must
    // keep each mark, as replace throws when find gives npos.
    for (const auto& [mark, stretch] : marks)
        changed.replace(changed.find(mark), mark.size(), stretch);
    return changed;
}

static std::string RandomizeLetters(std::string_view text)
{
    static constexpr std::string_view LETTERS = "abcdefghijklmnopqrstuvwxyzaaeeiioouuyy";
    std::string result;
    while (!text.empty())
    {
        auto character = TakeCharacter(text);
        if (IsLetter(character))
        {
            const bool isSmall = ToUpper(character) != character;
            const char32_t letter = Random::Element(LETTERS);
            character = isSmall ? letter : ToUpper(letter);
        }
        AppendCharacter(result, character);
    }
    return result;
}

// The pointer leads into m_Texts and holds only until that table changes; the public lookups hand
// out copies. Without a manager every key counts as missing.
const std::string* LocalisationManager::Find(std::string_view key)
{
    const auto manager = Instance();
    return manager ? manager->m_Texts.Find(key) : nullptr;
}

std::optional<std::string> LocalisationManager::TryGet(std::string_view key)
{
    const auto* const text = Find(key);
    return text ? std::optional(*text) : std::nullopt;
}

std::string LocalisationManager::GetWithDefault(std::string_view key, std::string_view defaultText)
{
    const auto* const text = Find(key);
    return text ? *text : std::string(defaultText);
}

std::string LocalisationManager::CurrentLocale()
{
    return IsInitialized() ? Instance()->m_CurrentLocale : "";
}

bool LocalisationManager::IsValidLocale(std::string_view locale)
{
    return std::ranges::find(Languages, locale) != std::end(Languages);
}

std::string LocalisationManager::TryConvertArabic(std::string_view text)
{
    static const Regex placeholder(PLACEHOLDER);
    static const Regex arabic(R"([\x{600}-\x{6FF}\x{750}-\x{77F}\x{FB50}-\x{FC3F}\x{FE70}-\x{FEFC}])");
    return arabic.Matches(text) ? ChangeAround(placeholder, text, ShapeArabic) : std::string(text);
}

void LocalisationManager::Load(const std::string& locale)
{
    m_Texts.clear();
    try
    {
        // English goes in first, as the fallback for missing keys and as what LoadAdditive
        // compares originals with.
        LoadAdditive("locale_en");
        LoadAdditive(locale);
        m_CurrentLocale = locale;
    }
    catch (const std::exception& error)
    {
        Log::Error(Format("{0} {1}", error.what(), StackTrace::OfThrow(error).ToText()), this);
    }
    ForceLocalize();
}

void LocalisationManager::LoadAdditive(const std::string& locale)
{
    const auto file = Resources::Load<std::string>("Locale/" + locale);
    if (!file || file->empty())
        return Log::Error("Localization asset not found " + locale, this);

    for (const auto& [key, translation, original] : ParseText(*file))
    {
        const auto* const current = m_Texts.Find(key);
        // A translation made from English that has since changed is dropped, and the English text
        // stays: with `Open the door` in the table, a line `k==Porte==Open` is outdated. A key
        // that the table lacks, or a line without an original, is taken as it is.
        const bool isOutdated = current && original && *current != *original;
        if (!isOutdated)
            m_Texts[key] = locale == "locale_ar" ? TryConvertArabic(translation) : translation;
    }
}

void LocalisationManager::ForceLocalize()
{
    for (const auto& label : Scenes::FindAll<VlLocalize>())
        label->ForceLocalize();
}

Asset<Texture> LocalisationManager::GetFlagSprite(std::string_view locale) const
{
    return ExtensionsCollection::GetValueOrDefault(m_Flags, locale, {});
}

// Overwrites the table itself, so only another Load brings the real texts back.
void LocalisationManager::Randomize()
{
    static const Regex kept(PLACEHOLDER + R"(|\[[^\]]*\])");
    for (auto& [key, text] : m_Texts)
        text = ChangeAround(kept, text, RandomizeLetters);
    ForceLocalize();
}

COMPONENT(LocalisationManager)
