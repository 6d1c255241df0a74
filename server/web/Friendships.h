#pragma once

#include <string>

struct WebState;

/// Changes the lists of friends of two players by what one has written to the other in the chat: a request, the answer
/// to it, or the end of their friendship. Any other text changes nothing.
void ApplyFriendMessage(const WebState& state, const std::string& senderId, const std::string& recipientId,
                        const std::string& text);
