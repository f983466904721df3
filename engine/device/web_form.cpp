#include "engine/device/web_form.h"

#include "engine/device/files.h"
#include "engine/time/tween.h"

#include <cctype>

static std::string Encode(const std::string& text)
{
    constexpr const char* digits = "0123456789ABCDEF";
    std::string encoded;
    for (unsigned char letter : text) {
        if (std::isalnum(letter) || letter == '-' || letter == '_' || letter == '.' || letter == '*') encoded += char(letter);
        else if (letter == ' ') encoded += '+';
        else (encoded += '%') += {digits[letter >> 4], digits[letter & 15]};
    }
    return encoded;
}

std::string Encode_Form(const Form_Fields& fields)
{
    std::string body;
    for (auto& [name, value] : fields) {
        if (!body.empty()) body += '&';
        body += Encode(name) + '=' + Encode(value);
    }
    return body;
}

void Send_Web_Form(const std::string& address, const Form_Fields& fields, std::function<void(bool)> then)
{
    constexpr float takes = 0.5f;
    bool is_file = !address.empty() && address.find("://") == address.npos;
    bool is_taken = is_file && Write_File(address, Read_File(address).value_or("") + Encode_Form(fields) + "\n");
    Call_Later({}, takes, [=, then = std::move(then)] { then(is_taken); }, Follows::Real_Time);
}
