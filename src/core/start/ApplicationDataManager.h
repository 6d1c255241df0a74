#pragma once

#include "core/text/FatalErrorText.h"
#include "engine/scene/Component.h"

/// Starts the game: prepares the device, the language and the first screens, hands over to the login, and goes. When
/// that fails, it stays and shows the error.
class ApplicationDataManager : public Component
{
public:
    /// The locale that suits the language of the device.
    static std::string GetSystemLanguage();

    DESCRIBE_AFTER(Component, ApplicationDataManager)

private:
    void OnStart() override;
    void OnGUI() override;

    static void Prepare();
    static void HandleNotificationOpened(const std::string& text);
    Task HandOver();

    FatalErrorText m_FatalError;
};
