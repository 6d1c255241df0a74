#pragma once

#include "web/client/WebCallbacks.h"

#include <string>

/// How the player gets another name, wherever he asks for one. The screen that began it may be gone when it ends.
namespace Renaming
{
/// Uses up a name change while the player waits, and tells the dock and his friends of the new name.
void Send(const std::string& name, std::function<void()> onRenamed, OnWebError onError);

/// Lets the player type a name and sends that; a popup tells of a failure.
void Ask(std::function<void()> onRenamed);
}
