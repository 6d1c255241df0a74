#pragma once

#include "engine/base/Enumeration.h"
#include "engine/base/Event.h"
#include "engine/device/Operation.h"
#include "engine/render/Colour.h"

#include <map>
#include <variant>

/// Brings messages that the game's makers send to all players.
struct PushService
{
    /// Asks for the messages of an application.
    Operation<void(std::string applicationId)> Start;

    /// Raised when the player opens a message, with its text.
    Event<const std::string&> OnOpened;
};

enum class CurrencyFlow
{
    Source,
    Sink
};

enum class AnalyticsResult
{
    Success,
    Failure
};
ENUMERATION(AnalyticsResult, Success, Failure)

/// Counts what players do.
struct AnalyticsService
{
    using Values = std::map<std::string, std::variant<int32_t, std::string>>;

    /// Takes an event whose id has parts with colons between.
    Operation<void(std::string id)> ReportDesign;

    /// Takes an amount of a currency that a player got or spent.
    Operation<void(CurrencyFlow flow, std::string currency, float amount, std::string itemType, std::string itemId)>
        ReportResource;

    /// Takes an event with named values.
    Operation<AnalyticsResult(std::string name, Values values)> ReportCustom;
};

/// Finds out which advertisement led to an installation; it starts with the key.
struct AttributionService
{
    /// Names the maker of the game, and the game.
    Operation<void(std::string key)> SetDeveloperKey;
    Operation<void(std::string id)> SetApplicationId;
};

/// Tells a social network that its members play the game.
struct SocialService
{
    bool IsInitialised = false;

    /// Gets the service ready, and then calls back.
    Operation<void(std::function<void()> onDone)> Initialise;

    /// Reports that the game was started.
    Operation<void()> ReportActivation;
};

/// A reminder that the device shows later, even when the game has ended.
struct LocalNotification
{
    double DelaySeconds = 0;
    std::string Title;
    std::string Message;
    std::string Ticker; ///< runs through the status bar as it comes
    std::string SmallIcon;
    std::string LargeIcon;
    Colour Tint; ///< of the small icon
    bool HasSound = false;
    bool HasVibration = false;
    bool HasLight = false;
};

/// Shows reminders to the player while the game is away.
struct NotificationService
{
    /// Takes a reminder.
    Operation<void(LocalNotification notification)> Schedule;

    /// Forgets all reminders, and removes those that are shown.
    Operation<void()> CancelAll;
};
