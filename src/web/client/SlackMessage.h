#pragma once

#include "engine/base/Describe.h"

#include <string>

/// A message for the chat of the developers.
struct SlackMessage
{
    std::string Text;
    std::string Channel;
    std::string Username;  ///< who seems to write it
    std::string IconEmoji; ///< shown as the writer's picture

    DESCRIBE(SlackMessage, Text, Channel, Username, IconEmoji)
};
