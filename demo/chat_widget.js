// Plays the outside service's chat widget. Support answers at once; Sales is away, so it only takes messages.
// The script of a chat that was replaced while it loaded has nothing to do.
if (document.currentScript.isConnected) {
  const { salesiq } = window.$zoho;
  const visitId = `V${Date.now()}`;
  const visitor = {};
  const agent = {};
  const handlers = {};
  // The handler a page registered for the step gets the visit id first and the details second. A
  // step without a handler is skipped.
  const tell = (step, details) => handlers[step]?.(visitId, details);

  const frame = document.getElementById('zldchtframe');
  frame.innerHTML = `
    <div class="chat" aria-live="polite"></div>
    <form class="chat">
      <label class="box"><input class="input" name="message" autocomplete="off" required />
        <span class="field-label">Message</span></label>
      <button class="button">Send</button>
      <button class="button quiet hidden" type="button">End chat</button>
    </form>`;
  const [lines, form] = frame.children;
  // Only End chat has a type attribute in the markup. Giving Send one of type=button would make
  // this find the wrong button.
  const endButton = form.querySelector('[type=button]');

  const write = (text, style) => {
    const line = document.createElement('p');
    Object.assign(line, { className: style, textContent: text });
    lines.append(line);
  };

  // Answers the first message only. An agent address that starts with "sales" leads to
  // offlineMessage and hides the form. Any other address, or none, leads to chat and then attend.
  const begin = (question) => {
    if (agent.email?.startsWith('sales')) {
      write('Nobody is here now. We will write to you.', 'chat-notice');
      form.classList.add('hidden');
      tell('offlineMessage');
      return;
    }
    tell('chat', { question });
    const attenderemail = agent.email ?? 'anybody@tallis.invalid';
    tell('attend', { attenderemail });
    write(`Hello ${visitor.name}! You chat with ${attenderemail}.`, 'bubble');
    endButton.classList.remove('hidden');
  };

  form.addEventListener('submit', (event) => {
    event.preventDefault();
    const { value } = form.message;
    // Counted before write adds the visitor's own line; counted after it, no message would ever be
    // the first.
    const isFirst = lines.children.length === 0;
    form.reset();
    write(value, 'bubble right');
    if (isFirst) begin(value);
    else write('I am looking into it.', 'bubble');
  });
  endButton.addEventListener('click', () => tell('complete'));

  // Takes the step now and the handler later. A second handler for the same step replaces the
  // first.
  const on = (step) => (handler) => {
    handlers[step] = handler;
  };
  Object.assign(salesiq, {
    visitor: {
      name: (name) => Object.assign(visitor, { name }),
      email: (email) => Object.assign(visitor, { email }),
      info: (details) => Object.assign(visitor, details),
      chat: on('chat'),
      offlineMessage: on('offlineMessage'),
      missed: on('missed'),
    },
    chat: {
      agent: (email) => Object.assign(agent, { email }),
      defaultdepartment: (department) => Object.assign(agent, { department }),
      attend: on('attend'),
      complete: on('complete'),
    },
    feedback: { visible() {} },
  });
  // Comes last because whoever is told may call the functions that were just put on salesiq.
  salesiq.ready();
}
