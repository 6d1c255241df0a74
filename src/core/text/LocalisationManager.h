#pragma once

#include "core/util/MonoSingleton.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Asset.h"

#include <map>

class Texture;

/// Every text that players read, in the language that they have chosen. A text is asked for by its key.
class LocalisationManager : public MonoSingleton<LocalisationManager>
{
public:
    /// What the player's choice of a locale is stored under.
    static constexpr auto LOCALE_KEY = "locale";

    /// The locales that players may choose.
    static constexpr std::string_view Languages[] = {"locale_en", "locale_cn", "locale_zh", "locale_po", "locale_es"};

    /// The text of a key, or the key itself when it has none. Values fill the placeholders of the text, as by Format.
    static std::string Get(std::string_view key) { return GetWithDefault(key, key); }
    template <class... Args> static std::string Get(std::string_view key, const Args&... args)
    {
        return Format(Get(key), args...);
    }

    /// The text of a key, or none.
    static std::optional<std::string> TryGet(std::string_view key);

    /// The text of a key, or the default.
    static std::string GetWithDefault(std::string_view key, std::string_view defaultText);

    /// The locale that was loaded last; empty before the first.
    static std::string CurrentLocale();

    /// Whether players may choose a locale.
    static bool IsValidLocale(std::string_view locale);

    /// Joins the letters of an Arabic text and puts it into display order, around its placeholders.
    static std::string TryConvertArabic(std::string_view text);

    /// Takes the texts of a locale and shows them; what it lacks stays English.
    void Load(const std::string& locale);

    /// Looks up the texts of all localised labels that are active.
    static void ForceLocalize();

    /// The flag of a locale, or none.
    Asset<Texture> GetFlagSprite(std::string_view locale) const;

    /// Replaces the letters of all texts by random ones: what can still be read isn't localised.
    void Randomize();

    DESCRIBE_AFTER(MonoSingleton, LocalisationManager, m_Flags)

private:
    /// The text of a key, or null.
    static const std::string* Find(std::string_view key);
    void LoadAdditive(const std::string& locale);

    std::map<std::string, Asset<Texture>, std::less<>> m_Flags; ///< by locale
    std::string m_CurrentLocale;
    OrderedMap<std::string, std::string> m_Texts; ///< by key
};
