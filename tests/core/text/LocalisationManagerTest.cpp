#include "core/text/LocalisationFixture.h"
#include "engine/base/Random.h"
#include "engine/base/Utf.h"
#include "engine/ui/Label.h"
#include "ui/widgets/VlLocalize.h"

class LocalisationManagerTest : public LocalisationFixture
{
protected:
    void WriteLocale(const std::string& locale, std::string_view text) const
    {
        Write("texts/Locale/" + locale + ".txt", text);
    }
};

TEST_F(LocalisationManagerTest, TranslationsApplyWhileTheirEnglishTextStands)
{
    WriteLocale("locale_en", "plain==Plain\nfresh==Fresh\nold==New\nonly==English\n");
    WriteLocale("locale_es", "plain==Simple\nfresh==Fresco==Fresh\nold==Viejo==Old\nextra==Más==More\n");
    m_Manager->Load("locale_es");
    EXPECT_EQ(LocalisationManager::Get("plain"), "Simple");
    EXPECT_EQ(LocalisationManager::Get("fresh"), "Fresco");
    EXPECT_EQ(LocalisationManager::Get("old"), "New");
    EXPECT_EQ(LocalisationManager::Get("only"), "English");
    EXPECT_EQ(LocalisationManager::Get("extra"), "Más");
    EXPECT_EQ(LocalisationManager::CurrentLocale(), "locale_es");

    m_Manager->Load("locale_xx");
    EXPECT_EQ(TakeLog(LogType::Error), std::vector<std::string>{"Localization asset not found locale_xx"});
    EXPECT_EQ(LocalisationManager::Get("plain"), "Plain");
    EXPECT_FALSE(LocalisationManager::TryGet("extra"));
    EXPECT_EQ(LocalisationManager::CurrentLocale(), "locale_xx");
    EXPECT_FALSE(LocalisationManager::IsValidLocale("locale_ar"));
}

TEST_F(LocalisationManagerTest, LinesAreTakenAsTheyStand)
{
    WriteLocale("locale_en",
                "# a==comment\r\n\r\n a == b \r\nlines==one\\ntwo\rfilled=={1:N2} of {0}\nsource==A==B==C\n"
                " #é");
    m_Manager->Load("locale_en");
    EXPECT_EQ(LocalisationManager::Get(" a "), " b ");
    EXPECT_EQ(LocalisationManager::Get("lines"), "one\ntwo");
    EXPECT_EQ(LocalisationManager::Get("filled", 3, 0.5), "0.50 of 3");
    EXPECT_THROW(LocalisationManager::Get("filled", 3), FormatError);
    EXPECT_EQ(LocalisationManager::Get("source"), "A");
    EXPECT_FALSE(LocalisationManager::TryGet("# a"));
    EXPECT_EQ(TakeLog(LogType::Error).at(0), "Localization error:  #é: 32 35 233");
}

TEST_F(LocalisationManagerTest, MissingTextsShowTheirKey)
{
    EXPECT_EQ(LocalisationManager::Get("missing"), "missing");
    EXPECT_EQ(LocalisationManager::Get("missing", 3), "missing");
    EXPECT_EQ(LocalisationManager::GetWithDefault("missing", "other"), "other");
    m_Manager->Destroy();
    EXPECT_EQ(LocalisationManager::Get("missing"), "missing");
    EXPECT_EQ(LocalisationManager::CurrentLocale(), "");
}

TEST_F(LocalisationManagerTest, LabelsFollowTheLanguage)
{
    WriteLocale("locale_en", "play==Play\nstop==Stop");
    WriteLocale("locale_es", "play==Jugar\nstop==Parar");
    Write("scenes/Test.yaml", "- {name: Play, components: {Label: , VlLocalize: {key: play}}}\n"
                              "- {name: Late, active: false, components: {Label: , VlLocalize: {key: stop}}}\n"
                              "- {name: Free, components: {Label: {text: As it was}, VlLocalize: }}\n");
    m_Manager->Object().KeepAcrossLoads();
    Scenes::Load("Test");
    RunFrames(1);
    const auto textOf = [](const char* path) { return Scenes::Find(path)->Get<Label>()->Text(); };
    EXPECT_EQ(textOf("/Play"), "play");

    m_Manager->Load("locale_es");
    EXPECT_EQ(textOf("/Play"), "Jugar");
    EXPECT_EQ(textOf("/Free"), "As it was");
    Scenes::Find("/Late")->SetActive(true);
    EXPECT_EQ(textOf("/Late"), "Parar");
    Scenes::Find("/Free")->Get<VlLocalize>()->SetKey("stop");
    EXPECT_EQ(textOf("/Free"), "Parar");
}

TEST_F(LocalisationManagerTest, ArabicIsShownRightToLeftAroundItsPlaceholders)
{
    WriteLocale("locale_en", "time=={0} of {10}");
    WriteLocale("locale_ar", "time==فاز {0}:{10} <*Target*>=={0} of {10}");
    m_Manager->Load("locale_ar");
    EXPECT_EQ(LocalisationManager::Get("time"), "{0}:{10} <*Target*> ﺯﺎﻓ");
}

TEST_F(LocalisationManagerTest, RandomLettersKeepTheFormOfATextAndItsPlaceholders)
{
    WriteLocale("locale_en", "a==Élan 7 [Fire] {0:N0} <*Stage*>!");
    m_Manager->Load("locale_en");
    Random::Seed(1);
    m_Manager->Randomize();
    const auto text = LocalisationManager::Get("a");
    EXPECT_TRUE(text.ends_with(" 7 [Fire] {0:N0} <*Stage*>!")) << text;
    const auto word = text.substr(0, 4);
    EXPECT_EQ(word, ToUpper(word.substr(0, 1)) + ToLower(word.substr(1)));
    EXPECT_NE(word, "Elan");
}
