#pragma once

#include "core/start/StartFixture.h"
#include "journeys/ScreenReader.h"

/// Plays the whole game with the data that ships and its services, as a player does. Things on the screen are named as
/// ScreenReader says. A step that can't be done ends the journey, with a picture of where it was stuck; an error in the
/// log lets it fail.
///
///   Begin();
///   Tap("mainmenu.training");
///   See("global.loading");
///   Photograph("loading");
class Journey : public StartFixture
{
protected:
    static constexpr double PATIENCE = 30; ///< seconds of game time for which a player waits

    /// Starts the game, with further settings as in their file, and waits for the main menu.
    void Begin(const std::string& settings = {});

    /// Ends the game and its services, and plays this journey again in a new process, which finds what they have saved.
    ///
    ///   Begin();
    ///   if (IsFirstRun())
    ///   {
    ///       Tap("Español");
    ///       return Restart();
    ///   }
    ///   See("Juego rápido");
    void Restart();
    bool IsFirstRun() const { return m_Home == m_Folder; }

    /// Lets seconds of game time pass, in which the services keep up.
    void Play(double seconds);

    /// Plays until a condition holds; the text says what is waited for.
    void Until(const std::string& what, const std::function<bool()>& condition, double seconds = PATIENCE);

    /// Wait until a thing is seen, and until it isn't.
    void See(const std::string& what, double seconds = PATIENCE);
    void SeeNo(const std::string& what, double seconds = PATIENCE);

    /// Waits until the main menu is there, with nothing over it.
    void SeeMenu();

    /// Waits until a thing can be touched and has come to rest, and gives its place.
    glm::vec2 PlaceOf(const std::string& what);

    /// Taps a thing, or rests a finger on it for some seconds.
    void Tap(const std::string& what);
    void Hold(const std::string& what, double seconds);
    using StartFixture::Tap;

    /// Draws a finger from one place to another within some seconds.
    void Swipe(glm::vec2 from, glm::vec2 to, double seconds = 0.3);

    /// Holds a key or button down for some seconds.
    void Hold(Key key, double seconds);

    /// Types into the field that is being edited.
    void Type(const std::string& text);

    /// Leaves the screen in `build/pictures/`, named after the journey and this, and checks its texts.
    void Photograph(const std::string& name);

    /// Lets the journey go on despite errors in the log that hold this text.
    void Tolerate(std::string error) { m_Tolerated.push_back(std::move(error)); }

    bool m_KeepsGivenName = true;     ///< a new player confirms it as the game begins
    double m_FrameSeconds = 1.0 / 30; ///< of game time

private:
    void TearDown() override;

    /// Runs a frame and gives the game time that it took.
    double Step();
    void SavePicture(const std::string& name);

    std::vector<std::string> m_Tolerated;
};
