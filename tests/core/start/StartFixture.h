#pragma once

#include "core/flow/GameManager.h"
#include "engine/Engine.h"
#include "engine/animation/Animator.h"
#include "engine/base/Utf.h"
#include "engine/device/Device.h"
#include "engine/http/HttpFixture.h"
#include "engine/physics/Physics.h"
#include "engine/ui/ControlFixture.h"
#include "engine/ui/Label.h"
#include "server/Services.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "ui/modals/ScreenFaderUIViewController.h"

/// Starts the whole game as its program does, with its services. The web API has a front, which notes all requests and
/// answers those that the test has a reply for.
class StartFixture : public CanvasFixture, protected TestServer
{
protected:
    using Texts = std::vector<std::string>;
    static constexpr auto PLAIN_JSON = "application/json; charset=utf-8"; ///< which the library doesn't pack

    StartFixture()
    {
        Resources::AddFolder("assets");
        Device::Current().SetDataFolder(m_Home / "data");
        Device::Current().Language = SystemLanguage::Other;
        m_Answer = [this](const httplib::Request& request, httplib::Response& response) {
            const std::lock_guard lock(m_Mutex);
            m_Requests.push_back(request);
            const auto given =
                std::ranges::find_if(m_Replies, [&](auto& each) { return request.path.starts_with(each.first); });
            if (given != m_Replies.end())
                response.set_content(given->second, PLAIN_JSON);
            else if (request.path.starts_with("/status"))
                response.set_content(Configuration(), PLAIN_JSON);
            else
                PassOn(request, response);
        };
    }

    ~StartFixture() override
    {
        Frame::Quit();
        Stop();
    }

    /// Loads the first scene; further settings of the deployment stand as in its file.
    void Start(const std::string& settings = {}, bool hasDisplay = false)
    {
        Write("settings.yaml", m_Settings + settings);
        Resources::OverrideSettings(m_Folder / "settings.yaml");
        if (hasDisplay)
            m_Engine.emplace("Start", true);
        else
        {
            Frame::Add(FrameStep::Input, Input::BeginFrame);
            Frame::Add(FrameStep::Results, [] { Http::DeliverResults(); });
            Frame::Add(FrameStep::Widgets, EventSystem::Run);
            Frame::Add(FrameStep::Physics, Physics::Step);
            Frame::Add(FrameStep::Animate, Animator::StepAll);
        }
        Scenes::Load("Start");
    }

    /// A good configuration with further members, which come last and so win.
    std::string Configuration(const std::string& members = R"("status":"ok")") const
    {
        return Format(R"({{"api_url":"{0}","game_cloud_appid":"rooms","chat_cloud_appid":"chat",{1}}})", m_Address,
                      members);
    }

    /// Answers the requests whose paths begin so; without a text, the service does again.
    void Reply(const std::string& path, const std::optional<std::string>& text)
    {
        const std::lock_guard lock(m_Mutex);
        m_Replies.erase(path);
        if (text)
            m_Replies[path] = *text;
    }

    /// A field of each request so far whose path begins so.
    Texts Sent(const std::string& path, const std::string& field = {})
    {
        const std::lock_guard lock(m_Mutex);
        Texts values;
        for (const auto& request : m_Requests)
            if (request.path.starts_with(path))
                values.push_back(request.get_param_value(field.c_str()));
        return values;
    }

    /// Runs frames until the condition holds, or for too long. Less game time passes than real time, so that no wait of
    /// the game runs out.
    [[nodiscard]] static bool WaitFor(const std::function<bool()>& condition)
    {
        const auto deadline = std::chrono::steady_clock::now() + std::chrono::minutes(2);
        while (!condition() && std::chrono::steady_clock::now() < deadline)
        {
            RunFrames(1, 0.001);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return condition();
    }

    static void Pass(double seconds) { RunFrames(static_cast<int>(std::lround(seconds * 10)), 0.1); }

    /// Whether the player sees the main menu with nothing over it, and whether he comes to.
    static bool ShowsMenu()
    {
        return GameManager::IsMenu() && !GameManager::Instance()->IsLoadingLevel() && Find("/UIMainMenuCanvas") &&
               !Find("/UISplashCanvas") && !ProgressModalUIViewController::Instance()->IsShown() &&
               !ScreenFaderUIViewController::Instance()->IsShown();
    }

    [[nodiscard]] static bool ReachesMenu() { return WaitFor(ShowsMenu); }

    static bool HasPopup()
    {
        const auto popup = PopupModalUIViewController::Instance();
        return popup && popup->IsViewEnabled();
    }

    /// The text of the next popup, which has come to rest then.
    static std::string ReadPopup()
    {
        if (!WaitFor(HasPopup))
            return "no popup";
        Pass(0.5);
        return Find<Label>("/UIGlobal/Popup/View/Panel/Text/Body")->Text();
    }

    /// Taps a button of the popup, and waits until the popup has gone.
    static void Answer(const std::string& button = "Ok")
    {
        Tap(At("/UIGlobal/Popup/View/Panel/Buttons/" + button));
        Pass(0.4);
    }

    /// Where the game and its services save; this variable names the place of an earlier run.
    static constexpr const char* HOME_VARIABLE = "SKARNFELL_TEST_HOME";
    const std::filesystem::path m_Home = std::getenv(HOME_VARIABLE) ? std::getenv(HOME_VARIABLE) : m_Folder;

    std::optional<Services> m_Services{std::in_place, m_Home / "services"};
    const std::string m_Api = m_Services->Web().Address();
    std::string m_Settings = ReplaceAll(m_Services->GameSettings(), m_Api, m_Address); ///< that lead to the services
    std::optional<Engine> m_Engine;

private:
    /// Lets the web API answer.
    void PassOn(const httplib::Request& request, httplib::Response& response) const
    {
        if (request.method != "POST")
            return response.set_redirect(m_Api + request.target, 307);
        httplib::Client api(m_Api);
        api.set_url_encode(false);
        const auto answer = api.Post(request.target, request.body, request.get_header_value("Content-Type"));
        response.status = answer ? answer->status : 502;
        if (answer)
            response.set_content(answer->body, answer->get_header_value("Content-Type"));
    }

    std::mutex m_Mutex;
    std::map<std::string, std::string> m_Replies;
    std::vector<httplib::Request> m_Requests;
};
